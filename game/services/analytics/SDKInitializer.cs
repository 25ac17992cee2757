namespace Gildbrook.Game.Services.Analytics;

/// <summary>Starts the event services once per run, and the timer of the first run.</summary>
public sealed class SDKInitializer : Component
{
    private static readonly AppState<SDKInitializer?> _instance = new(static () => null);

    public static void CreateSDKInitializer()
    {
        if (_instance.Value is not null)
            return;

        _instance.Value = new SDKInitializer();
        SceneObject.Spawn("_SDKInitializer").Add(_instance.Value);
        _instance.Value.Init();
    }

    protected override void OnQuit() => AppEventManager.Flush();

    private void Init()
    {
        Object.Keep();
        App.Post(OnInitComplete);
    }

    private void OnInitComplete()
    {
        AppEventManager.IsSocialReady = true;
        AppEventManager.FireBaseInitialized = true;
        if (AppEventManager.IsFirstPlay())
            StartRoutine(AppEventManager.CountFirstSession());
        AppEventManager.AppEvent_INITIAL_LAUNCH_FUNNEL("00. App Launched");
    }
}
