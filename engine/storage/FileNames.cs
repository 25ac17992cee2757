using System.Security.Cryptography;
using System.Text;

namespace Gildbrook.Engine.Storage;

public static class FileNames
{
    /// <summary>Whether a name from outside may be used as a file name: letters, digits, dot, dash and underscore.</summary>
    public static bool IsPlain(string name) =>
        name.Length is > 0 and <= 128
        && name[0] != '.'
        && name.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '.' or '-' or '_');

    /// <summary>Returns a valid file name for any text: the text itself if it is plain, else its hash.</summary>
    public static string For(string text) =>
        IsPlain(text) ? text : Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..32];

    internal static string Checked(string name)
    {
        bool isInside = name.Length > 0
            && !name.Contains('\\') && !name.Contains(':') && !name.Contains('\0')
            && name.Split('/').All(static part => part is not ("" or "." or ".."));
        return isInside ? name : throw new ArgumentException($"Not a file inside its folder: {name}", nameof(name));
    }
}
