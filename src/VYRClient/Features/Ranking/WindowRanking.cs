namespace VYRClient;

/// <summary>The best characters and guilds.</summary>
public partial class WindowRanking : UIWindow // TODO(Ranking)
{
    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
