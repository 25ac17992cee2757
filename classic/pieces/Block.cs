namespace Gildbrook.Classic.Pieces;

/// <summary>
/// A piece that stands in a slot, or a cover on such a piece. Hits reach it through its slot. Each kind of piece
/// decides whether its cover takes them first.
/// </summary>
public abstract class Block : Pooled
{
    private BlockSpec? _spec;

    public int col { get; set; } = -1;

    public int row { get; set; } = -1;

    public BLOCK_STATE currentState { get; private set; }

    /// <summary>Makes the piece fall. Null for pieces that never do.</summary>
    public BlockDropper? dropper { get; private set; }

    public BlockSpec specData => _spec
        ?? throw new InvalidOperationException("The piece has no spec. Pieces must be created by the BlockFactory.");

    public string code => specData.code;

    /// <summary>The slot that the piece stands in. Null for a cover, and for a piece that is not on the board.</summary>
    public TileSlot? ConnectedSlot { get; private set; }

    public BlockCover? BlockCover { get; private set; }

    public virtual string Matching_Code => specData.code;

    public virtual bool CanBoomerangTarget => specData.CanBoomerangTarget;

    public virtual bool IsMatchingBlock => specData.ISMatchingBlock && BlockCover is not { IsMatchingBlock: false };

    public virtual bool IsDropEnableBlock => specData.IsDropEnable && BlockCover is not { IsDropEnableBlock: false };

    public BLOCK_DROP_STATE CurrentDropState => dropper?.CurrentDropState ?? BLOCK_DROP_STATE.IDLE;

    /// <summary>Whether a boomerang is flying to the block. The block doesn't fall until it arrives.</summary>
    public bool WasBooTargeted
    {
        get;
        set
        {
            field = value;
            HoldOrRelease();
        }
    }

    /// <summary>
    /// Whether something is about to hit or activate the block. The block doesn't fall until then, even if the slot
    /// below is empty.
    /// </summary>
    public virtual bool IsHeld => WasBooTargeted;

    public void ChangeState(BLOCK_STATE state) => currentState = state;

    /// <summary>Called when the piece is taken from its pool, before <see cref="ShowFromPool"/>.</summary>
    public void SetData(BlockSpec spec)
    {
        _spec = spec;
        if (spec.IsDropEnable)
            dropper ??= new BlockDropper(this);
        ChangePrevLayer();
    }

    /// <summary>Called when the piece is taken from its pool, before its hit points, colour and direction are set.</summary>
    public virtual void ShowFromPool() => SetIcon(specData.code);

    public virtual void SetIcon(string spriteName) => Icon.PictureName = spriteName;

    /// <summary>Shows which special the block's group would make. Empty for none. Only ordinary blocks show it.</summary>
    public virtual void ChangePreviewIcon(string special)
    {
    }

    public void ShowIcon() => Icon.IsVisible = true;

    public void HideIcon() => Icon.IsVisible = false;

    /// <summary>Plays a short animation: the piece is squashed and stretched a little.</summary>
    public void Nod()
    {
        Object.TweenScale(new Vector2(1.1f, 0.9f), 0.08f);
        Object.TweenScale(new Vector2(0.97f, 1.04f), 0.12f).Delay(0.08f);
        Object.TweenScale(1, 0.1f).Delay(0.2f);
    }

    /// <summary>
    /// Called when all pieces of the level's first board are in place. Bricks choose their picture by their neighbours
    /// then.
    /// </summary>
    public virtual void OnBoardPlaced()
    {
    }

    /// <summary>Moves the piece back to the layer that its spec names.</summary>
    public void ChangePrevLayer() => ChangeLayer(Enum.Parse<BoardLayer>(specData.default_layer_name), specData.default_order_in_layer);

    public virtual void AddBlockCover(BlockCover cover)
    {
        BlockCover = cover;
        cover.Object.MoveTo(Object, keepWorldPlace: false);
        cover.Object.LocalPosition = Vector3.Zero;
        cover.ConnectedParentBlock(this);
    }

    /// <summary>Removes the link to the cover. The cover itself stays on the board.</summary>
    public virtual void DisconnectBlockCover() => BlockCover = null;

    public virtual void DestroyBlockCover()
    {
        if (BlockCover is not { } cover)
            return;

        BlockCover = null;
        BlockFactory.Instance.ReturnBlock(cover);
    }

    /// <summary>Called when the piece is part of a match.</summary>
    public virtual void OnMatching(bool useEffect)
    {
    }

    /// <param name="attacker">The attacking piece. Null for a tool, or for furniture that was uncovered below the block.</param>
    public virtual void OnDamageBy(Block? attacker)
    {
        if (ConnectedSlot is not null)
            ChangeState(BLOCK_STATE.ON_DAMAGE);
    }

    public virtual void OnDamageByItem()
    {
    }

    /// <summary>Called when a special has broken an ordinary block beside this piece.</summary>
    public virtual void OnDamageByWindPress(SpecialBlock attacker) => BlockCover?.OnDamageByWindPress(attacker);

    /// <summary>Called when a special lands here and needs the slot.</summary>
    public virtual void GiveWayTo(SpecialBlock special) => ConnectedSlot?.OnDamageBy(special);

    /// <summary>Returns true when the cover takes the match and the block stays.</summary>
    public virtual bool CheckBlockCoverOnMatching()
    {
        // The match may remove the cover from the block.
        BlockCover? cover = BlockCover;
        (cover as IMatchingDirectObs)?.OnMatching(useEffect: true);
        return cover is IMatchingDirectObs or IMatchingAroundObs;
    }

    public bool CheckBlockCoverOnDamage(Block? attacker)
    {
        if (BlockCover is not { } cover)
            return false;

        cover.OnDamageBy(attacker);
        return true;
    }

    public bool CheckBlockCoverOnDamageByItem()
    {
        if (BlockCover is not { } cover)
            return false;

        cover.OnDamageByItem();
        return true;
    }

    /// <summary>Called when the piece begins to fall.</summary>
    public virtual void DoDropStartPerform() => BlockCover?.DoDropStartPerform();

    /// <summary>Called on each step of the bounce after a landing. Returning true ends the bounce.</summary>
    public virtual bool DoDropEndPerform()
    {
        ConnectedSlot?.ComboCheck();
        return BlockCover is { } cover && cover.DoDropEndPerform();
    }

    public void DropPause()
    {
        if (IsDropEnableBlock)
            dropper?.DropPause();
    }

    public void DropPause(float duration)
    {
        if (IsDropEnableBlock)
            dropper?.DropPause(duration);
    }

    public void DropReStart()
    {
        if (IsDropEnableBlock && CurrentDropState == BLOCK_DROP_STATE.PAUSE)
            dropper!.DropRestart();
    }

    public void CollectGoal(bool isDisplayUpdateRightNow) =>
        IngameDataStorage.Instance.CollectGoal(specData.code, isDisplayUpdateRightNow);

    /// <summary>
    /// Lets a picture of the piece fly from the slot to the goal's icon. The displayed number decreases when it lands.
    /// </summary>
    public virtual void MoveToGoalIcon(TileSlot from) => GoalFlight.Start(from, Icon.PictureName, specData.goal_code);

    /// <summary>Removes a cover that is still on the piece, and counts it.</summary>
    protected void CollectCover()
    {
        if (BlockCover is not { } cover)
            return;

        cover.CollectGoal(isDisplayUpdateRightNow: true);
        DestroyBlockCover();
    }

    protected void Leave(TileSlot slot)
    {
        CollectCover();
        slot.DestroyBlock();
    }

    /// <summary>Called when the piece returns to its pool. Its cover has been removed before.</summary>
    public virtual void OnReturnToPool()
    {
        ConnectedSlot?.disconnectBlock();
        dropper?.OnReturnToPool();
        currentState = BLOCK_STATE.IDLE;
        WasBooTargeted = false;
        col = row = -1;
    }

    /// <summary>Called when <see cref="IsHeld"/> may have changed.</summary>
    protected void HoldOrRelease()
    {
        if (IsHeld)
            DropPause();
        else
            DropReStart();
    }

    internal void ConnectSlot(TileSlot slot)
    {
        ConnectedSlot = slot;
        col = slot.col;
        row = slot.row;
    }

    internal void DisConnectSlot() => ConnectedSlot = null;
}
