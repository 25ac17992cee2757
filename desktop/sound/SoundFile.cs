using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Audio;
using NVorbis;

namespace Gildbrook.Desktop.Sound;

/// <summary>Decodes a sound piece by piece. Must be used by only one thread at a time.</summary>
internal sealed class SoundFile(string file, float pieceSeconds) : IDisposable
{
    /// <summary>Min sample rate that sound devices play.</summary>
    private const int LowestRate = 8000;
    private const int HighestRate = 48000;

    private readonly VorbisReader _reader = Open(file);
    private float[] _samples = [];
    private byte[] _piece = [];

    public int SampleRate => _reader.SampleRate;

    public AudioChannels Channels => _reader.Channels == 2 ? AudioChannels.Stereo : AudioChannels.Mono;

    /// <summary>
    /// Returns the next piece in the format of the device, or an empty one at the end. The buffer is reused by the next
    /// call.
    /// </summary>
    public ArraySegment<byte> ReadNext()
    {
        if (_samples.Length == 0)
        {
            _samples = new float[Math.Max((int)(pieceSeconds * SampleRate), 1) * _reader.Channels];
            _piece = new byte[_samples.Length * sizeof(short)];
        }

        int count = 0;
        while (count < _samples.Length && _reader.ReadSamples(_samples, count, _samples.Length - count) is > 0 and int read)
            count += read;

        Span<short> output = MemoryMarshal.Cast<byte, short>(_piece.AsSpan());
        for (int i = 0; i < count; i++)
            output[i] = (short)(Math.Clamp(_samples[i], -1, 1) * short.MaxValue);
        return new ArraySegment<byte>(_piece, 0, count * sizeof(short));
    }

    /// <summary>Opens the file and checks its format, which can be anything in a damaged file.</summary>
    private static VorbisReader Open(string file)
    {
        var reader = new VorbisReader(file);
        if (reader.SampleRate is >= LowestRate and <= HighestRate)
            return reader;

        reader.Dispose();
        throw new InvalidDataException($"No device plays {reader.SampleRate} samples a second.");
    }

    public void Rewind() => _reader.SeekTo(0);

    public void Dispose() => _reader.Dispose();
}
