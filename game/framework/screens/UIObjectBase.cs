using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Framework.Screens;

/// <summary>A window of the interface that opens and closes.</summary>
public abstract class UIObjectBase : UIObject
{
    protected TLog Log => field ??= new TLog(GetType().Name, true);

    public abstract void UIOpen();

    public abstract void UIClose();
}
