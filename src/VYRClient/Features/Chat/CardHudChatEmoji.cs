using VYRShareLib;

namespace VYRClient;

/// <summary>A face that the player can show above the character.</summary>
public class CardHudChatEmoji : UICard
{
    public MacroData? Data { get; set; }

    public override void Refresh()
    {
        if (Data is not null)
            SetTexture("tex_emoji", $"UI/Emoji/{Data.nameKey}");
    }

    protected override void OnInit() { }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
