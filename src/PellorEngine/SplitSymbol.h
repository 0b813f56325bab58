#pragma once

/// What stands between the items of a list in the cells of tables and the attributes of settings.
struct SplitSymbol {
    static constexpr char SplitSymbol_Part = '|';
    static constexpr char SplitSymbol_Var = '#';      // between the values of a part,
    static constexpr char SplitSymbol_VarLink = '*';  // this one too
};
