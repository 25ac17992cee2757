namespace Gildbrook.Contract.Calls;

public enum Enum_NetErrorCode
{
    Ok = 0,
    IndexError = 1,
    NotEnoughCoin = 2,
    UnauthorizedError = 401,
    QuorvelError = 442,
    FatalError = 444,

    /// <summary>Not in use, since a reply that can't be read counts as missing.</summary>
    JsonParseFailed = 99999,
}
