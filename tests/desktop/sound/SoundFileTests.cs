using Gildbrook.Content;
using Gildbrook.Desktop.Sound;

namespace Gildbrook.Desktop.Tests.Sound;

public sealed class SoundFileTests
{
    [Fact]
    public void Pieces_make_the_whole_sound_and_begin_anew_after_a_rewind()
    {
        string path = Path.Combine(ContentFolder.Path, "sounds", "sfx_reward_box_open.ogg");
        using var whole = new SoundFile(path, pieceSeconds: 60);
        byte[] expected = [.. whole.ReadNext()];
        Assert.Contains(expected, static part => part != 0);
        Assert.Equal(0, whole.ReadNext().Count);

        using var pieces = new SoundFile(path, pieceSeconds: 0.1f);
        Assert.Equal(expected, ReadAll());
        pieces.Rewind();
        Assert.Equal(expected, ReadAll());

        byte[] ReadAll()
        {
            List<byte> all = [];
            while (pieces.ReadNext() is { Count: > 0 } piece)
                all.AddRange(piece);
            return [.. all];
        }
    }
}
