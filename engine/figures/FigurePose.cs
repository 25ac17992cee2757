using System.Numerics;
using Gildbrook.Engine.Drawing;

namespace Gildbrook.Engine.Figures;

/// <summary>Draws the pictures of a figure at the positions given by its current clip.</summary>
internal sealed class FigurePose
{
    private readonly Figure _figure;
    private readonly Picture?[] _pictures;

    public FigurePose(Figure figure)
    {
        _figure = figure;
        _pictures = new Picture?[figure.Design.Parts.Count];
    }

    public void Dress(string skin)
    {
        IReadOnlyDictionary<string, string>? changes = _figure.Design.Skins.GetValueOrDefault(skin);
        for (int i = 0; i < _pictures.Length; i++)
        {
            FigurePart part = _figure.Design.Parts[i];
            string name = changes?.GetValueOrDefault(part.Name) ?? part.Picture;
            _pictures[i] = name.Length > 0 ? _figure.App.Pictures.Get(name) : null;
        }
    }

    public void Draw(DrawList list, in Matrix3x2 toScreen, Clip? clip, float timeInClip, Color tint)
    {
        for (int i = 0; i < _pictures.Length; i++)
        {
            FigurePart part = _figure.Design.Parts[i];
            ClipTrack? track = FindTrack(clip, part.Name);
            float time = track is { Period: > 0 } ? timeInClip % track.Period : timeInClip;
            Picture? picture = track is { Pictures.Length: > 0 } ? PictureAt(track.Pictures, time, _pictures[i]) : _pictures[i];
            float alpha = part.Alpha * (track?.Alpha.ValueAt(time, 1) ?? 1);
            if (picture is null || alpha <= 0)
                continue;

            Color color = track?.Tint.ValueAt(time) ?? Color.White;
            list.Add(picture, PlaceOf(part, track, time, picture) * toScreen, (tint * color).Fade(alpha), part.IsGlow);
        }
    }

    private static Matrix3x2 PlaceOf(FigurePart part, ClipTrack? track, float time, Picture picture)
    {
        if (track is null)
            return Place(part, part.Position, part.Rotation, part.Scale, picture);

        float scale = track.Scale.ValueAt(time, 1);
        return Place(
            part,
            part.Position + new Vector2(track.X.ValueAt(time, 0), track.Y.ValueAt(time, 0)),
            part.Rotation + track.Rotation.ValueAt(time, 0),
            part.Scale * new Vector2(scale * track.ScaleX.ValueAt(time, 1), scale * track.ScaleY.ValueAt(time, 1)),
            picture);
    }

    private static Matrix3x2 Place(FigurePart part, Vector2 position, float rotation, Vector2 scale, Picture picture)
    {
        Matrix3x2 place = Matrix3x2.CreateScale(picture.Size);
        place.Translation = -part.Pivot;
        place *= Matrix3x2.CreateScale(scale);
        if (rotation != 0)
            place *= Matrix3x2.CreateRotation(rotation * (MathF.PI / 180));
        place.Translation += part.Pivot + position;
        return place;
    }

    private static ClipTrack? FindTrack(Clip? clip, string part)
    {
        if (clip is null)
            return null;

        for (int i = 0; i < clip.Tracks.Count; i++)
        {
            if (clip.Tracks[i].Part == part)
                return clip.Tracks[i];
        }

        return null;
    }

    private Picture? PictureAt(PictureKey[] keys, float time, Picture? before)
    {
        int reached = 0;
        while (reached < keys.Length && keys[reached].Time <= time)
            reached++;
        if (reached == 0)
            return before;

        string name = keys[reached - 1].Picture;
        return name.Length > 0 ? _figure.App.Pictures.Get(name) : null;
    }
}
