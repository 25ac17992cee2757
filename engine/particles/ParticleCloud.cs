using System.Numerics;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Figures;

namespace Gildbrook.Engine.Particles;

/// <summary>
/// Draws the particles of one play. Each particle is computed from its number, the seed and the time. Only trails store
/// something: the places where their particles started.
/// </summary>
internal sealed class ParticleCloud(Particles owner)
{
    private const float MinRoundLength = 0.02f;

    private readonly ParticleDesign _design = owner.Design;
    private Picture[]? _pictures;
    private uint _seed;
    private float _rate;
    private Vector2 _area;
    private int _perRound;
    private float _roundLength;

    private Vector2[] _birthPlaces = [];
    private int _bornCount;
    private Vector2 _lastPlace;
    private float _lastTime;

    public void Begin(uint seed)
    {
        _seed = seed;
        _rate = owner.Rate;
        _area = owner.Area;
        _roundLength = Math.Max(_design.Length, MinRoundLength);
        _perRound = _design.Burst + (int)MathF.Ceiling((_rate * _roundLength) - 0.001f);
        _bornCount = 0;
        if (!_design.StaysBehind)
            return;

        int rounds = _design.Loops ? (int)(_design.Life.Max / _roundLength) + 2 : 1;
        if (_birthPlaces.Length < _perRound * rounds)
            _birthPlaces = new Vector2[_perRound * rounds];
    }

    /// <summary>Draws the particles that are visible at this time. Times count from the start of the play.</summary>
    public void Draw(DrawList list, in Matrix3x2 toScreen, float time, float stopTime, Color tint)
    {
        _pictures ??= FindPictures();
        if (_pictures.Length == 0 || _perRound == 0)
            return;

        time -= _design.Delay;
        float lastBirth = Math.Min(time, stopTime - _design.Delay);
        if (_design.StaysBehind)
            RememberBirths(owner.App.Screen.View.ScreenToWorld(toScreen.Translation), time, lastBirth);

        int oldestRound = Math.Max((int)((time - _design.Life.Max) / _roundLength), 0);
        int end = _design.Loops ? int.MaxValue : _perRound;
        for (int number = oldestRound * _perRound; number < end; number++)
        {
            float birth = BirthOf(number);
            if (birth > lastBirth)
                return;
            if (time - birth < _design.Life.Max)
                DrawOne(list, toScreen, number, time - birth, tint);
        }
    }

    private float BirthOf(int number)
    {
        int inRound = number % _perRound;
        float start = number / _perRound * _roundLength;
        return inRound < _design.Burst ? start : start + ((inRound - _design.Burst) / _rate);
    }

    private void DrawOne(DrawList list, in Matrix3x2 toScreen, int number, float age, Color tint)
    {
        var chance = new ParticleChance(_seed, number);
        float share = age / _design.Life.At(chance.Next());
        if (share >= 1)
            return;

        float angle = (_design.Direction + (_design.Spread * (chance.Next() - 0.5f))) * (MathF.PI / 180);
        (float sine, float cosine) = MathF.SinCos(angle);
        var direction = new Vector2(cosine, sine);
        Vector2 start = (_area * new Vector2(chance.Next() - 0.5f, chance.Next() - 0.5f))
            + (direction * _design.Distance.At(chance.Next()));
        Vector2 speed = direction * _design.Speed.At(chance.Next());

        float turn = (_design.Rotation.At(chance.Next()) + (_design.Spin.At(chance.Next()) * age)) * (MathF.PI / 180);
        float size = _design.Size.At(chance.Next()) * _design.SizeOverLife.ValueAt(share, 1);
        Picture picture = _pictures![(int)(chance.Next() * _pictures.Length)];
        Vector2 place = start + Flight(speed, age, out Vector2 speedNow);
        if (_design.FacesFlight)
            turn += MathF.Atan2(speedNow.Y, speedNow.X);

        Matrix3x2 matrix = Matrix3x2.CreateScale(picture.Size * size) * Matrix3x2.CreateRotation(turn);
        matrix.Translation = place;
        matrix *= toScreen;
        if (_design.StaysBehind)
            matrix.Translation += owner.App.Screen.View.WorldToScreen(_birthPlaces[number % _birthPlaces.Length]) - toScreen.Translation;

        Color color = tint * _design.TintOverLife.ValueAt(share);
        list.Add(picture, matrix, color.Fade(_design.AlphaOverLife.ValueAt(share, 1)), _design.IsGlow);
    }

    /// <summary>Returns the distance flown at an age, including drag and gravity.</summary>
    private Vector2 Flight(Vector2 speed, float age, out Vector2 speedNow)
    {
        var pull = new Vector2(0, -_design.Gravity);
        float drag = _design.Drag;
        if (drag <= 0)
        {
            speedNow = speed + (pull * age);
            return (speed * age) + (pull * (age * age / 2));
        }

        float kept = MathF.Exp(-drag * age);
        Vector2 endSpeed = pull / drag;
        speedNow = endSpeed + ((speed - endSpeed) * kept);
        return (endSpeed * age) + ((speed - endSpeed) * ((1 - kept) / drag));
    }

    /// <summary>Stores where new particles start. Between two frames, the object is assumed to move in a straight line.</summary>
    private void RememberBirths(Vector2 place, float time, float lastBirth)
    {
        int end = _design.Loops ? int.MaxValue : _perRound;
        for (; _bornCount < end; _bornCount++)
        {
            float birth = BirthOf(_bornCount);
            if (birth > lastBirth)
                break;

            float share = _bornCount == 0 || time <= _lastTime ? 1 : Math.Clamp((birth - _lastTime) / (time - _lastTime), 0, 1);
            _birthPlaces[_bornCount % _birthPlaces.Length] = Vector2.Lerp(_lastPlace, place, share);
        }

        _lastPlace = place;
        _lastTime = time;
    }

    private Picture[] FindPictures()
    {
        var pictures = new Picture[_design.Pictures.Count];
        for (int i = 0; i < pictures.Length; i++)
            pictures[i] = owner.App.Pictures.Get(_design.Pictures[i]);
        return pictures;
    }
}
