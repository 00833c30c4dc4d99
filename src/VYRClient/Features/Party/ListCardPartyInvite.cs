using Engine;

namespace VYRClient;

/// <summary>A player who can be invited, with the invite button.</summary>
public class ListCardPartyInvite : UICard
{
    public ePartyUI cardType { get; set; } = ePartyUI._MAX;
    public InviteeData data { get; set; }

    public static ListCardPartyInvite PopPartyInviteCard() => ResourceManager.PopType<ListCardPartyInvite>();

    public void PushCard() => OnPushMemoryPool();

    public override void Refresh()
    {
        if (cardType == ePartyUI._MAX)
            return;
        SetLabel("lbl_name", PartyLook.Name(data.displayName, data.nameInvite));
        SetLabel("lbl_level", PartyLook.Level(data.level));
        SetSprite("spr_classIcon", CharacterUtil.GetCharacterClassIcon_Hud(data.characterId));
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click || key != "btn_invite")
            return;
        PartyManager.Instance.SendPartyInvite(data.displayName, data.nameInvite, data.charGuId);
        // Ignores the second click of a double click, which the server would refuse.
        UIEvents.BlockInput(uiEvent.Object);
    }
}
