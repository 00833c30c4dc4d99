using Engine;

namespace VYRClient;

/// <summary>An arrow at the radar's rim.</summary>
public class CardDirectionMarkInRadar : UICard
{
    public void SetMarkColor(Color color) => SetSpriteTint("img_mark", color);

    public override void Refresh() { }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }

    protected override void OnInit() { }
}
