using System.Numerics;

namespace Gildbrook.Engine.Scenes;

/// <summary>
/// Position, rotation and scale of an object. y points up, a larger z is farther away. Rotation is in degrees,
/// anticlockwise.
/// </summary>
public abstract class Place
{
    private Vector3 _localPosition;
    private float _localRotation;
    private Vector3 _localScale = Vector3.One;
    private Matrix3x2 _worldMatrix = Matrix3x2.Identity;
    private float _worldDepth;
    private float _worldDepthScale = 1;
    private bool _isWorldKnown;

    public Vector3 LocalPosition
    {
        get => _localPosition;
        set
        {
            if (_localPosition == value)
                return;

            _localPosition = value;
            ForgetWorldPlace();
        }
    }

    public float LocalRotation
    {
        get => _localRotation;
        set
        {
            if (_localRotation == value)
                return;

            _localRotation = value;
            ForgetWorldPlace();
        }
    }

    /// <summary>A z scale of 0 puts all children at the depth of this object.</summary>
    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            if (_localScale == value)
                return;

            _localScale = value;
            ForgetWorldPlace();
        }
    }

    public Vector3 Position
    {
        get
        {
            ref readonly Matrix3x2 matrix = ref WorldMatrix;
            return new Vector3(matrix.M31, matrix.M32, _worldDepth);
        }
        set => LocalPosition = ToParentSpace(value);
    }

    /// <summary>Rotation in world space, in degrees.</summary>
    public float Rotation
    {
        get => (Frame?.Rotation ?? 0) + _localRotation;
        set => LocalRotation = value - (Frame?.Rotation ?? 0);
    }

    public Vector2 WorldScale
    {
        get
        {
            Vector2 parentScale = Frame?.WorldScale ?? Vector2.One;
            return new Vector2(parentScale.X * _localScale.X, parentScale.Y * _localScale.Y);
        }
    }

    public ref readonly Matrix3x2 WorldMatrix
    {
        get
        {
            if (!_isWorldKnown)
                ComputeWorldPlace();
            return ref _worldMatrix;
        }
    }

    public Vector2 ToWorld(Vector2 localPoint) => Vector2.Transform(localPoint, WorldMatrix);

    /// <summary>Converts a point to local space. Returns the point unchanged when the object's scale is 0.</summary>
    public Vector2 ToLocal(Vector2 worldPoint) =>
        Matrix3x2.Invert(WorldMatrix, out Matrix3x2 inverse) ? Vector2.Transform(worldPoint, inverse) : worldPoint;

    /// <summary>The parent that this place is relative to, or null for world space.</summary>
    private protected abstract Place? Frame { get; }

    private protected abstract void ForgetWorldPlaceBelow();

    private protected void SetWorldPlace(Vector3 position, float rotation, Vector2 scale)
    {
        Position = position;
        Rotation = rotation;
        Vector2 parentScale = Frame?.WorldScale ?? Vector2.One;
        LocalScale = new Vector3(Divide(scale.X, parentScale.X), Divide(scale.Y, parentScale.Y), _localScale.Z);
    }

    private Vector3 ToParentSpace(Vector3 world)
    {
        if (Frame is null)
            return world;

        Vector2 place = Frame.ToLocal(new Vector2(world.X, world.Y));
        return new Vector3(place, Divide(world.Z - Frame._worldDepth, Frame._worldDepthScale));
    }

    /// <summary>
    /// Returns 0 for a division by 0: below a parent of scale 0 all places coincide, so any finite value will do.
    /// </summary>
    private static float Divide(float value, float by) => by == 0 ? 0 : value / by;

    private protected void ForgetWorldPlace()
    {
        if (!_isWorldKnown)
            return;

        _isWorldKnown = false;
        ForgetWorldPlaceBelow();
    }

    private void ComputeWorldPlace()
    {
        Matrix3x2 local;
        if (_localRotation == 0)
        {
            local = new Matrix3x2(_localScale.X, 0, 0, _localScale.Y, _localPosition.X, _localPosition.Y);
        }
        else
        {
            (float sine, float cosine) = MathF.SinCos(_localRotation * (MathF.PI / 180));
            local = new Matrix3x2(
                cosine * _localScale.X, sine * _localScale.X,
                -sine * _localScale.Y, cosine * _localScale.Y,
                _localPosition.X, _localPosition.Y);
        }

        if (Frame is null)
        {
            _worldMatrix = local;
            _worldDepth = _localPosition.Z;
            _worldDepthScale = _localScale.Z;
        }
        else
        {
            _worldMatrix = local * Frame.WorldMatrix;
            _worldDepth = Frame._worldDepth + (_localPosition.Z * Frame._worldDepthScale);
            _worldDepthScale = Frame._worldDepthScale * _localScale.Z;
        }

        _isWorldKnown = true;
    }
}
