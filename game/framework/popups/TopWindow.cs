namespace Gildbrook.Game.Framework.Popups;

/// <summary>A window of somebody else's above everything: an ad, the store, the social network. Until it has gone the back key is its own.</summary>
public abstract class TopWindow : Component
{
    private const int Order = 95;

    /// <param name="shade">How much of the game it hides, 0 to 1.</param>
    protected void Open(string name, WindowFrame frame, float shade = 0.6f) => App.Current.Scenes.Add(new Canvas(name, Order)
    {
        new Box("Shade", anchor: Anchor.Fill) { new Image(Picture.White) { Tint = Color.Black.Fade(shade) }, new Button { GivesWay = false } },
        frame,
        this,
    });

    /// <summary>What the back key does.</summary>
    protected abstract void Cancel();

    /// <summary>False when it has gone already.</summary>
    protected bool End()
    {
        if (this.IsMissing())
            return false;

        Object.Destroy();
        return true;
    }

    protected override void OnCreated() => BackButtonHandler.Instance.GiveTo(Cancel);

    protected override void OnDestroyed()
    {
        if (BackButtonHandler.HasInstance)
            BackButtonHandler.Instance.TakeFrom(Cancel);
    }
}
