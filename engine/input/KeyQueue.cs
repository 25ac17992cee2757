namespace Gildbrook.Engine.Input;

public enum KeyCommand
{
    /// <summary>The back key: Escape, when released.</summary>
    Back,
    Enter,
    Erase,
    Delete,
    Left,
    Right,
    Home,
    End,
}

/// <summary>Key commands for the game, at most one per tick, and the text typed.</summary>
public sealed class KeyQueue
{
    private readonly Queue<KeyCommand> _commands = new();
    private readonly Queue<char> _letters = new();

    /// <summary>The command of this tick.</summary>
    public KeyCommand? Command { get; private set; }

    /// <summary>Text typed since the last tick.</summary>
    public string Typed { get; private set; } = "";

    /// <summary>The object that receives the keys for now, such as a text field. Others ignore them meanwhile.</summary>
    public object? Owner { get; set; }

    internal bool HasEvents => _commands.Count > 0 || _letters.Count > 0;

    public void Add(KeyCommand command) => _commands.Enqueue(command);

    public void Type(char letter) => _letters.Enqueue(letter);

    /// <summary>Returns the command of this tick and clears it, so that it is handled only once.</summary>
    public KeyCommand? TakeCommand()
    {
        KeyCommand? command = Command;
        Command = null;
        return command;
    }

    internal void BeginTick()
    {
        Command = _commands.TryDequeue(out KeyCommand command) ? command : null;
        Typed = "";
        if (_letters.Count == 0)
            return;

        Typed = new string([.. _letters]);
        _letters.Clear();
    }
}
