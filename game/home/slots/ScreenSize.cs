namespace Gildbrook.Game.Home.Slots;

public static class ScreenSize
{
    /// <summary>Returns the quarter of the screen: 0 upper left, 1 upper right, 2 lower right, 3 lower left.</summary>
    public static int GetWhereAmIOnScreen(float x, float y)
    {
        bool isRight = x >= Screen.Width / 2;
        if (y > Screen.Height / 2)
            return isRight ? 1 : 0;
        return isRight ? 2 : 3;
    }
}
