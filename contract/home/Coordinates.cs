using System.Numerics;

namespace Gildbrook.Contract.Home;

public static class Coordinates
{
    extension(float[] numbers)
    {
        /// <summary>Returns the first two numbers as x and y. Rooms come from servers, so numbers may be missing.</summary>
        public Vector2 ToVector2(float missing = 0) =>
            new(numbers.Length > 0 ? numbers[0] : missing, numbers.Length > 1 ? numbers[1] : missing);
    }
}
