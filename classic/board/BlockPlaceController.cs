namespace Gildbrook.Classic.Board;

/// <summary>
/// Builds the board as described by the level. It must be the first controller, since others read the board when they
/// start.
/// </summary>
public sealed class BlockPlaceController : Component, IController
{
    private LevelLayout _layout = null!;

    public void LevelStart()
    {
        _layout = new LevelLayout(IngameDataStorage.Instance.loadedLevelData);
        MapDataManager map = MapDataManager.Instance;
        for (int i = 0; i < SlotPlace.Count; i++)
        {
            var slot = new TileSlot(SlotPlace.At(i));
            map.addTileSlot(slot);
            BlockBoard.Instance.Object.Add(slot.Build());
        }

        PlaceTiles();
        PlaceSpawners();
        PlaceBlocks();
        foreach (PlacedPiece piece in _layout.BlockCovers)
            SlotOf(piece.Place).AddBlockCover((BlockCover)BlockFactory.Instance.GetBlock(piece.Code));
        if (IngameDataStorage.Instance.IsSpashMode)
            AwaitPaint([.. map.GetAllSlots().Where(CanBePainted)]);
    }

    public void LevelFinish()
    {
        foreach (TileSlot slot in MapDataManager.Instance.GetAllSlots())
            slot.DestroyBlock();
    }

    private static TileSlot SlotOf(SlotPlace place) => MapDataManager.Instance.getTileSlot(place.Column, place.Row)!;

    private static bool CanBePainted(TileSlot slot) =>
        slot.IsLive
            && slot.ConnectedTile?.code != GameDefine.TILE_SPLASH_CODE
            && slot.getBlock()?.code != GameDefine.BLOCK_TOASTER_DEFAULT_CODE;

    private static void AwaitPaint(TileSlot[] slots)
    {
        IngameDataStorage.Instance.SetSplashGoalCount(slots.Length);
        foreach (TileSlot slot in slots)
            slot.AwaitPaint();
    }

    private void PlaceTiles()
    {
        foreach (PlacedPiece piece in _layout.Tiles)
        {
            TileSlot slot = SlotOf(piece.Place);
            slot.AddTile(TileFactory.Instance.GetTileByName(piece.Code));
            if (piece.Code == GameDefine.TILE_PIPE)
                slot.Sleep();
        }

        foreach (PlacedPiece piece in _layout.TileCovers)
            SlotOf(piece.Place).AddTileCover(TileFactory.Instance.GetTileByName(piece.Code));
        foreach (PlacedPiece piece in _layout.Tiles)
            SlotOf(piece.Place).ConnectedTile!.OnBoardPlaced();
    }

    private void PlaceSpawners()
    {
        bool showsEntry = IngameDataStorage.Instance.IsBringDownMode;
        foreach (SlotPlace place in _layout.Spawners)
        {
            TileSlot slot = SlotOf(place);
            slot.Object.Add(new BlockSpawner(slot));
            if (showsEntry)
                EffectFactory.Instance.Show("FX_Generator", slot.Object, new Vector2(0, 1));
        }
    }

    private void PlaceBlocks()
    {
        var randomBlocks = new List<TileSlot>();
        var randomSpecials = new List<(TileSlot Slot, string Code)>();
        for (int i = 0; i < SlotPlace.Count; i++)
        {
            TileSlot slot = SlotOf(SlotPlace.At(i));
            switch (_layout.Blocks[i])
            {
                case "":
                    break;
                case GameDefine.BLOCK_LOCKED:
                    slot.Lock();
                    break;
                case GameDefine.BLOCK_NONE:
                    slot.Blocking();
                    break;
                case GameDefine.BLOCK_RANDOM:
                    randomBlocks.Add(slot);
                    break;
                case [.., '_', 'r'] code:
                    randomSpecials.Add((slot, code));
                    break;
                case var code:
                    slot.AddBlock(BlockFactory.Instance.GetBlock(code));
                    break;
            }
        }

        var colours = new RandomBlockPlaceController();
        foreach (TileSlot slot in randomBlocks)
            slot.AddBlock(BlockFactory.Instance.GetBlock(colours.GetCode(slot)));
        foreach ((TileSlot slot, string code) in randomSpecials)
            slot.AddBlock(BlockFactory.Instance.GetBlock($"{code[..^1]}{colours.GetCode(slot)}"));
        foreach (TileSlot slot in MapDataManager.Instance.GetAllSlots())
            slot.getBlock()?.OnBoardPlaced();
    }
}
