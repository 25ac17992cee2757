namespace Gildbrook.Classic.Pieces.Specials;

internal static class Colours
{
    /// <summary>Returns the pieces of a colour that pass a filter, from the top row down and from left to right.</summary>
    public static IEnumerable<Block> Find(string colour, Func<Block, bool> passes)
    {
        for (int row = GameDefine.CURRENT_MAX_ROW; row >= 0; row--)
        {
            for (int column = 0; column <= GameDefine.CURRENT_MAX_COL; column++)
            {
                if (MapDataManager.Instance.getTileSlot(column, row)?.getBlock() is { } block
                    && colour.Length > 0
                    && block.Matching_Code == colour
                    && passes(block))
                    yield return block;
            }
        }
    }
}
