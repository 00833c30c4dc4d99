namespace VYRClient;

/// <summary>Watches over the whole application from the end of table loading on.</summary>
public partial class GameManager : SingletonComponentDontDestroy<GameManager>
{
    protected override void OnWake() => GameTime.Initialize();
}
