using System.Globalization;
using System.Text.RegularExpressions;
using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Player;
using Gildbrook.Server.Players;

namespace Gildbrook.Server.Calls;

/// <summary>Calls about the name and picture that other players see.</summary>
internal sealed class ProfileCalls(GameContent content)
{
    private const int MaxNameLength = 30;

    /// <summary>
    /// Matches offensive words as whole words. Null without a word list, since an empty expression would match
    /// everywhere.
    /// </summary>
    private readonly Regex? _rude = content.Tables.wordFilter.Count == 0
        ? null
        : new Regex(
            $@"\b({string.Join('|', content.Tables.wordFilter.Select(Regex.Escape))})\b",
            RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);

    public void AddTo(CallTable calls) => calls.Add<Net_UserProfile>(SetProfile);

    /// <summary>Cuts a name that is too long. A letter or emoji that consists of several characters is never split.</summary>
    private static string Shorten(string name)
    {
        int length = 0;
        while (length < name.Length && length + StringInfo.GetNextTextElementLength(name, length) is var next && next <= MaxNameLength)
            length = next;
        return name[..length];
    }

    private Net_UserProfileResult SetProfile(Player player, Net_UserProfile request)
    {
        string name = string.Concat(request.user_name.Where(static sign => !char.IsControl(sign))).Trim();
        name = Shorten(name).Trim();
        name = _rude?.Replace(name, static word => new string('*', word.Length)) ?? name;

        player.info.user_name = name;
        player.info.user_pic = Math.Clamp(request.user_pic, -1, UserInfo.PictureCount - 1);
        return new Net_UserProfileResult { data = { input_word = request.user_name, clean_word = name, input_pic = player.info.user_pic } };
    }
}
