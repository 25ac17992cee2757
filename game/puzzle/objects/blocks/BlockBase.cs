namespace Gildbrook.Game.Puzzle.Objects.Blocks;

/// <summary>
/// A block of any kind: what may be done to it now, and its way from a pop to its disposal. Kinds replace the virtual
/// steps. While a cover lies on a block, the cover takes every hit.
/// </summary>
public abstract class BlockBase(E_Blocktype type, BlockPropertyBase property) : MovingBlock(type, property)
{
    private float _stateTimer;

    /// <summary>Projectiles and skills on their way to the block; nothing else may touch it meanwhile.</summary>
    public int countTargeted { get; set; }

    /// <summary>Set while a clear that lays carpet pops the block: the skill of a special inherits it.</summary>
    public bool IsPopBySomthingCarpeted { get; set; }

    public sealed override bool IsDroppable => Property.isDroppable && layered?.Property.isPreventDrop != true;

    public bool IsSwappable => Property.isSwappable && layered?.Property.isPreventSwap != true;

    /// <summary>What has no health, or a cover without any, stays for ever: a match with it would never end.</summary>
    public bool IsMatchable => Property.isMatchable && health > 0
        && (layered is null || (!layered.Property.isPreventMatch && layered is { IsStableState: true, health: > 0 }));

    public bool IsShufflable => Property.isShufflable && layered is null;

    public bool IsPreventCarpet => Property.isPreventCarpet || layered is { health: > 0 };

    public bool IsSingleHammerAble => Property.isSingleHammerable || layered?.Property.isSingleHammerable == true;

    public bool IsObstacle => Property.IsObstacle || layered is not null;

    public bool IsCollectEffectNeeded => Property.IsCollectEffect;

    /// <summary>A special whose skill a double click starts.</summary>
    public bool IsActivatableByDoubleClick => Property is SpecialBlockPropertyBase { isActivatableByDoubleClick: true };

    public virtual bool IsKnockBackable => true;

    public bool IsResting => GeneralState == E_BlockState.STABLE && MovingState == E_BlockMovingState.IDLE;

    public sealed override bool IsStableState => IsResting && layered?.IsStableState != false;

    public bool IsSwappableState => IsStableState && IsSwappable;

    public bool IsMatchableState => GeneralState == E_BlockState.STABLE && countTargeted == 0
        && MovingState is E_BlockMovingState.IDLE or E_BlockMovingState.BOUNCING && IsMatchable;

    public bool IsPoppableState => GeneralState == E_BlockState.STABLE && countTargeted == 0
        && (layered is null ? Property.isPoppable : layered.IsStableState);

    public override bool IsDroppableState => health != 0 && !IsMovingSuspended && countTargeted == 0 && MovingState == E_BlockMovingState.IDLE
        && GeneralState is E_BlockState.STABLE or E_BlockState.POPPING or E_BlockState.HOLDINGBYSKILL && IsDroppable;

    /// <summary>Whether the block would fall now if it looked for a way.</summary>
    public bool CanDrop => boardcell is not null && IsDroppableState && FindDrop() is not null;

    /// <summary>A resting cover holds the block still.</summary>
    public override bool IsKnockBackableState => IsResting && layered?.IsStableState != true && IsKnockBackable;

    public sealed override bool IsReadyToDisposeState => GeneralState == E_BlockState.READYTODISPOSE && !IsStateAnimationPlaying
        && layered?.IsReadyToDisposeState != false;

    public override void SetParam(GameBoardObjectParameter? param) => TakeParam(param, Property);

    public override void SetSkin()
    {
        TakeSkin(GetSkinName(), BoardLayer.Blocks);
        PlayIdleAnimation();
    }

    /// <summary>Shows a new colour.</summary>
    public virtual void RefreshSkin()
    {
    }

    /// <summary>For kinds that span several cells, once the whole board stands.</summary>
    public virtual void SetAdditionalData()
    {
    }

    public override void Destroy()
    {
        layered?.Destroy();
        layered = null;
        ReleaseSkin();
    }

    public void AssignBoardCell(BoardCell cell)
    {
        boardcell ??= cell;
        Wake();
    }

    public void DetachFromBoardCell() => boardcell = null;

    public void AttachBlockLayered(BlockLayeredBase cover)
    {
        if (layered is not null)
            return;

        layered = cover;
        cover.AssignBlock(this);
        cover.SetPlace(x, y);
        cover.z = z + (GameEngineConfig.OFFSET_TYPE_Z * (int)type);
    }

    /// <summary>The cover counts toward the goals.</summary>
    public void DetachBlockLayered()
    {
        if (layered is not { } cover)
            return;

        boardcell?.Board.OnBlockLayeredRemoved(boardcell, cover);
        layered = null;
    }

    /// <summary>Takes the cover off without counting it, for the block that takes this one's place.</summary>
    public BlockLayeredBase? TakeBlockLayered()
    {
        BlockLayeredBase? cover = layered;
        layered = null;
        cover?.DetachFromBlock();
        return cover;
    }

    /// <summary>Falls if it can; otherwise its cell is looked at for a match.</summary>
    public void CheckDrop()
    {
        if (boardcell is null)
            return;

        if (IsDroppableState && FindDrop() is { } next)
            SetDropTo(next);
        else
            boardcell.Board.onDropComplete(boardcell);
    }

    public sealed override void UpdateMe(float delta)
    {
        UpdateMovement(delta);
        if (GeneralState != E_BlockState.STABLE)
            UpdateGeneralState(delta);
    }

    /// <param name="affectnear">The pop reaches the neighbours, as in a match.</param>
    /// <param name="byskill">The neighbours notice that a skill struck beside them.</param>
    public virtual void SetPop(bool affectnear, bool byskill)
    {
        if (!CanBePopped())
            return;

        SetPoppingState();
        BoardCell? cell = boardcell;
        if (cell is not null && Property.isPopAffectNear)
        {
            if (affectnear)
                cell.Board.OnAffectNear(cell);
            if (byskill)
                cell.Board.OnPoppedBySkill(cell);
        }

        PlayExternalPopAnimation();
    }

    public virtual void SetPopByLineRemove(bool iscarpet, DropDirection direction) => PopCarpeted(iscarpet, byskill: true);

    public void SetPopByBomb(bool iscarpet) => PopCarpeted(iscarpet, byskill: false);

    public void SetPopByBomb2(bool iscarpet) => PopCarpeted(iscarpet, byskill: true);

    public virtual void SetPopByFinale() => SetPop(affectnear: false, byskill: false);

    public void SetPopByMarble() => SetPop(affectnear: false, byskill: true);

    public void SetPopByRainbow() => SetPop(affectnear: true, byskill: true);

    public void SetPopBySkill() => SetPop(affectnear: false, byskill: true);

    public virtual void SetPopByUser() => SetPop(affectnear: false, byskill: false);

    public void SetPopByHammer() => SetPop(affectnear: false, byskill: false);

    public void SetPopByCombine() => SetPop(affectnear: false, byskill: true);

    public void SetPopByETC() => SetPop(affectnear: false, byskill: false);

    /// <summary>Only bonus bombs wait for the engine.</summary>
    public virtual void SetPopByEngine()
    {
    }

    /// <summary>A neighbour popped.</summary>
    public void SetAffectedByNear()
    {
        if (layered is { Property.isAffectableByNear: true })
            layered.SetPop();
        else if (Property.isAffectableByNear)
            SetPop(affectnear: false, byskill: false);
    }

    /// <summary>A skill popped a neighbour.</summary>
    public void SetAffectedByPoppedBySkill()
    {
        if (layered is { Property.isAffectableByNearPoppedBySkill: true })
            layered.SetPop();
        else if (Property.isAffectableByNearPoppedBySkill)
            SetPop(affectnear: false, byskill: false);
    }

    /// <summary>Flies into the cell where a special is made. A covered block only loses its cover.</summary>
    public void SetMerging(BoardCell target)
    {
        if (CanBePopped())
        {
            SetPoppingState();
            if (boardcell is not null && Property.isPopAffectNear)
                boardcell.Board.OnAffectNear(boardcell);
        }

        if (type == E_Blocktype.NORMAL && GeneralState == E_BlockState.POPPING)
            StartMerge(target);
    }

    /// <summary>The block that gives its place to the special: it counts, but shows nothing.</summary>
    public void SetPreProcessForMergingOrigin()
    {
        if (!CanBePopped())
            return;

        LoseHealth();
        if (boardcell is not null && Property.isPopAffectNear)
            boardcell.Board.OnAffectNear(boardcell);
        IsStateAnimationPlaying = false;
    }

    /// <summary>Removed at once. What has been hit before counts no second time, and a special goes off unless it has.</summary>
    public virtual void SetSoftTerminate()
    {
        layered?.SetSoftTerminate();
        if (health > 0)
        {
            Count();
            PlayExternalPopAnimation();
        }

        GoOff();
        SetTerminate(iscollect: false);
    }

    /// <summary>Removed at once; a special does not go off.</summary>
    public virtual void SetTerminate(bool iscollect)
    {
        if (iscollect && health > 0)
            Count();
        LeaveCell();
        IsStateAnimationPlaying = false;
        SetReadyToDispose();
    }

    public void SetInvincible(float seconds = IngameSettings.INVINCIBLE_TIME)
    {
        _stateTimer = seconds;
        GeneralState = E_BlockState.INVINCIBLE;
    }

    public void SetHoldBySkill() => GeneralState = E_BlockState.HOLDINGBYSKILL;

    public void SetUnholdBySkill() => ReturnFrom(E_BlockState.HOLDINGBYSKILL);

    public void SetInvinsibleByExternal()
    {
        if (GeneralState == E_BlockState.STABLE)
            GeneralState = E_BlockState.INVINCIBLEBYEXTERNAL;
    }

    public void SetUninvinsibleByExternal() => ReturnFrom(E_BlockState.INVINCIBLEBYEXTERNAL);

    public void SetObstacelActionState() => GeneralState = E_BlockState.OBSTACLEACTION;

    public void SetReadyToDispose()
    {
        GeneralState = E_BlockState.READYTODISPOSE;
        StopGrowing();
    }

    protected virtual void UpdateGeneralState(float delta)
    {
        switch (GeneralState)
        {
            case E_BlockState.POPPING:
                _stateTimer -= delta;
                if (_stateTimer < 0)
                    SetPoppingStateComplete();
                break;
            case E_BlockState.SWAP:
                UpdateSwap();
                break;
            case E_BlockState.FAKESWAP:
                UpdateFakeSwap();
                break;
            case E_BlockState.MERGING when MovingState == E_BlockMovingState.IDLE:
                LeaveCell();
                SetReadyToDispose();
                break;
            case E_BlockState.INVINCIBLE:
                _stateTimer -= delta;
                if (_stateTimer < 0)
                {
                    GeneralState = E_BlockState.STABLE;
                    CheckDrop();
                }

                break;
            case E_BlockState.OBSTACLEACTION:
                UpdateObstacelActionState(delta);
                break;
        }
    }

    protected virtual void UpdateObstacelActionState(float delta) => GeneralState = E_BlockState.STABLE;

    /// <summary>What a special does once in its life.</summary>
    protected virtual void GoOff()
    {
    }

    protected virtual void SetPoppingState()
    {
        GeneralState = E_BlockState.POPPING;
        _stateTimer = IngameSettings.POP_DELAY_TIME + Property.extraPopDelay;
        PlayPopAnimation();
        PlayPopSound();
        LoseHealth();
    }

    protected virtual void SetPoppingStateComplete()
    {
        if (health <= 0)
        {
            LeaveCell();
            SetReadyToDispose();
            return;
        }

        // A kind without a pop clip was hidden by the hit.
        visible = true;
        if (boardcell is not null && IsDroppableState && FindDrop() is { } next)
            SetDropTo(next);
        GeneralState = E_BlockState.STABLE;
    }

    protected sealed override void MoveToCell(BoardCell target)
    {
        BoardCell old = boardcell!;
        old.DetachBlock();
        boardcell = target;
        target.AttachBlock(this);
        target.Board.onEmpty(old);
    }

    /// <summary>What still covers the block goes with it.</summary>
    protected void LeaveCell()
    {
        layered?.SetSoftTerminate();
        if (boardcell is not { } cell)
            return;

        cell.DetachBlock();
        boardcell = null;
        cell.Board.onEmpty(cell);
    }

    private bool CanBePopped()
    {
        if (GeneralState == E_BlockState.POPPING)
            return false;
        if (layered is null)
            return health > 0;

        layered.SetPop();
        return false;
    }

    private void PopCarpeted(bool iscarpet, bool byskill)
    {
        IsPopBySomthingCarpeted = iscarpet;
        SetPop(affectnear: false, byskill);
        IsPopBySomthingCarpeted = false;
    }

    private void LoseHealth()
    {
        health--;
        if (health > 0)
            return;

        IsMovingSuspended = true;
        Count();
    }

    /// <summary>Only with the last health, so that each block counts once.</summary>
    private void Count()
    {
        health = 0;
        if (boardcell is { } cell)
            cell.Board.OnPop(cell, this);
    }

    private void ReturnFrom(E_BlockState state)
    {
        if (GeneralState == state)
            GeneralState = E_BlockState.STABLE;
    }
}
