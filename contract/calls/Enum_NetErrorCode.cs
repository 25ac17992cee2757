namespace Gildbrook.Contract.Calls;

public enum Enum_NetErrorCode
{
    Ok = 0,
    IndexError = 1,
    NotEnoughCoin = 2,
    UnauthorizedError = 401,
    QuorvelError = 442,
    FatalError = 444,

    /// <summary>Set by the client itself when a failed reply cannot be read.</summary>
    JsonParseFailed = 99999,
}
