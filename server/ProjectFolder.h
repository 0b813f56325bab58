#pragma once

/// The server, the tests and the evenings read the project's content. Wherever somebody starts them, this goes to its
/// folder. False, with a word why, where there is none above the program.
bool GoToProjectFolder();
