namespace Gildbrook.Contract.Rules;

public enum Enum_TableType
{
    GameResulCalcTable = 0,
}
