namespace Gildbrook.Classic.Screens;

/// <summary>Shows the first of the start boosters that wait for a free block on the board.</summary>
internal sealed class ReadyBooster : Box
{
    private readonly StartItemController _boosters;
    private readonly Image _picture = new("") { KeepsShape = true, TakesPointer = false };

    public ReadyBooster(StartItemController boosters, (float X, float Y) at)
        : base("Ready booster", at, size: (100, 100))
    {
        _boosters = boosters;
        _boosters.ReadyIcon = this;
        Add(new Box("Slot", anchor: Anchor.Fill, isShown: false)
        {
            new Image("panel_slot") { TakesPointer = false },
            new Box("Icon", size: (76, 76)) { _picture },
        });
        Add(new Watcher(this));
    }

    private void Refresh()
    {
        Children[0].IsShown = _boosters.Waiting.Count > 0;
        if (_boosters.Waiting.Count > 0)
            _picture.PictureName = ItemLooks.Of(_boosters.Waiting[0]);
    }

    private sealed class Watcher(ReadyBooster icon) : Component
    {
        protected override void OnCreated() => icon._boosters.Changed += icon.Refresh;

        protected override void OnDestroyed() => icon._boosters.Changed -= icon.Refresh;
    }
}
