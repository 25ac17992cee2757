using System.Globalization;

namespace Gildbrook.Desktop;

/// <summary>What the command line asks for.</summary>
public sealed class RunOptions
{
    public const string Help = """
        Gildbrook Renovation

          --data-dir DIR      where the player's files live
          --seed N            the same seed and inputs give the same game
          --level N           plays that level at once; uses no life, saves no result
          --level-file FILE   the same with one level record as JSON
          --classic           opens the developers' lobby of the classic board, with a player of its own
          --preview NAME      shows one thing by itself; "list" prints the names
          --size 1280x720     size of the window
          --frames N          runs N pictures of 1/60 s, then quits
          --screenshot FILE   saves the last picture as PNG
          --script FILE       plays inputs from a file, or with "-" from standard input, see desktop/README.md
          --server ADDRESS    plays on that server instead of the game's own
          --content ADDRESS   with --server: rooms, texts and pictures come from there
          --offline           the game server does not answer
          --time TIME         begins at that time, such as 2026-12-28T09:00Z
          --version           prints the version
          --help              prints this text
        """;

    public string? DataFolder { get; set; }
    public ulong? Seed { get; private set; }
    public int? Level { get; private set; }
    public string? LevelFile { get; private set; }
    public string? Preview { get; private set; }
    public int Width { get; private set; } = 1280;
    public int Height { get; private set; } = 720;
    public int? Frames { get; private set; }
    public string? Screenshot { get; private set; }
    public string? Script { get; private set; }
    public string? Server { get; private set; }

    /// <summary>The host of all downloads, if it is not the game server.</summary>
    public string? ContentServer { get; private set; }
    public bool IsOffline { get; private set; }

    /// <summary>The developers' lobby, with a new player who has reached the last level.</summary>
    public bool IsClassic { get; private set; }

    /// <summary>By how much the game's calendar is ahead of the machine's.</summary>
    public TimeSpan Ahead { get; private set; }

    /// <summary>A level or a preview instead of the game.</summary>
    public bool ShowsOneThing => Preview is not null || Level is not null || LevelFile is not null;

    /// <summary>Printed instead of playing.</summary>
    public string? Answer { get; private set; }

    /// <summary>Throws an <see cref="ArgumentException"/> that says what is wrong.</summary>
    public static RunOptions Read(IReadOnlyList<string> arguments)
    {
        var options = new RunOptions();
        for (int i = 0; i < arguments.Count; i++)
        {
            string name = arguments[i];
            if (options.TakeSwitch(name))
                continue;
            if (i + 1 == arguments.Count)
                throw new ArgumentException($"{name} is unknown or needs a value. --help prints all options.");

            options.Take(name, arguments[++i]);
        }

        return options.ContentServer is null || options.Server is not null ? options : throw new ArgumentException("--content needs --server.");
    }

    private static int Number(string name, string value) =>
        int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out int number)
            ? number
            : throw new ArgumentException($"{name} needs a number, not \"{value}\".");

    private bool TakeSwitch(string name)
    {
        switch (name)
        {
            case "--offline":
                IsOffline = true;
                return true;
            case "--classic":
                IsClassic = true;
                return true;
            case "--help":
                Answer = Help;
                return true;
            case "--version":
                Answer = Versions.Current;
                return true;
            default:
                return false;
        }
    }

    private void Take(string name, string value)
    {
        switch (name)
        {
            case "--data-dir":
                DataFolder = value;
                break;
            case "--seed":
                Seed = (ulong)Number(name, value);
                break;
            case "--level":
                Level = Number(name, value);
                break;
            case "--level-file":
                LevelFile = value;
                break;
            case "--preview":
                TakePreview(value);
                break;
            case "--size":
                TakeSize(value);
                break;
            case "--frames":
                Frames = Number(name, value);
                break;
            case "--screenshot":
                Screenshot = value;
                break;
            case "--script":
                Script = value;
                break;
            case "--server":
                Server = ReadAddress(name, value);
                break;
            case "--content":
                ContentServer = ReadAddress(name, value);
                break;
            case "--time":
                TakeTime(value);
                break;
            default:
                throw new ArgumentException($"{name} is unknown. --help prints all options.");
        }
    }

    private void TakePreview(string name)
    {
        if (name == "list")
            Answer = string.Join('\n', Previews.All.Keys);
        else if (Previews.All.ContainsKey(name))
            Preview = name;
        else
            throw new ArgumentException($"There is no preview named {name}. --preview list prints the names.");
    }

    private static string ReadAddress(string name, string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? server) || server.Scheme is not ("http" or "https") || server.PathAndQuery != "/")
            throw new ArgumentException($"{name} needs an address like http://localhost:5280, not \"{address}\".");
        return address.TrimEnd('/');
    }

    private void TakeTime(string value)
    {
        if (!DateTimeOffset.TryParse(value, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out DateTimeOffset time))
            throw new ArgumentException($"--time needs a form like 2026-12-28T09:00Z, not \"{value}\".");
        Ahead = time - DateTimeOffset.UtcNow;
    }

    private void TakeSize(string value)
    {
        string[] sides = value.Split('x');
        if (sides.Length != 2)
            throw new ArgumentException($"--size needs a form like 1280x720, not \"{value}\".");
        Width = Math.Max(Number("--size", sides[0]), 1);
        Height = Math.Max(Number("--size", sides[1]), 1);
    }
}
