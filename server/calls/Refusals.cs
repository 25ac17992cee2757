using Gildbrook.Contract.Calls;

namespace Gildbrook.Server.Calls;

internal static class Refusals
{
    public static T Refused<T>(this T reply, Enum_NetErrorCode error) where T : Net_ResultBase
    {
        reply.error = (int)error;
        return reply;
    }
}
