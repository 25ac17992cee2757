namespace Gildbrook.Contract.Content;

/// <summary>What a room's bundle holds beside its pictures.</summary>
public static class RoomFiles
{
    public const string Episode = "episode.json";
    public const string Motion = "motion.json";
    public const string Texts = "texts.csv";
}
