namespace VYRClient;

/// <summary>Watches over the whole application from the end of table loading on.</summary>
public partial class GameManager : SingletonComponentDontDestroy<GameManager>
{
    /// <summary>The operator that this build is made for.</summary>
    public static readonly eServiceType serviceType = eServiceType.Daxor;

    /// <summary>The server was asked whether the character still stands in its zone, after a pause.</summary>
    public bool appPauseActorChecking { get; set; }

    /// <summary>The same after a reconnection.</summary>
    public bool fastLoginRunning { get; set; }

    protected override void OnWake() => GameTime.Initialize();
}
