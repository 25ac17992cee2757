using System.Numerics;

namespace Gildbrook.Contract.Home;

public static class Coordinates
{
    extension(float[] numbers)
    {
        /// <summary>The first two numbers as x and y. Rooms come from servers, so either may be missing.</summary>
        public Vector2 ToVector2(float missing = 0) =>
            new(numbers.Length > 0 ? numbers[0] : missing, numbers.Length > 1 ? numbers[1] : missing);
    }
}
