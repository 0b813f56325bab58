#pragma once
#include <string>

/// Compiles and links a program of the graphics card; what is wrong with it is logged.
unsigned MakeProgram(const std::string& vertexShader, const std::string& pixelShader);
