namespace VYRClient;

/// <summary>The button to enter the dungeon that the party has opened.</summary>
public class WidgetHudPartyDungeon : WidgetHudRaid
{
    int _partyDungeonID;

    public static void ShowBy(DungeonManager.PartyDungeonInfo info)
    {
        if (UIManager.Open<WidgetHudPartyDungeon>() is not { } widget)
            return;
        widget._partyDungeonID = info.id;
        widget.SetLeftPosByFirstActivedAnchorRef(); // to the left of the first visible button in _anchorRefInfos
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // Checks the key but not the type, because the button raises only clicks and double clicks.
        if (key != BtnEnterUIEventKey || DungeonManager.Instance.GetPartyDungeonInfo(_partyDungeonID) is not { } info)
            return;
        // AfterTheBox delays the request until this dialog has closed, because error messages need the same dialog.
        ConfirmDialog.Ask("UIInstantParty_EnterConfirmTitle", info.Named("UIInstantParty_EnterConfirmTxt"), AfterTheBox(() =>
        {
            if (DungeonManager.CheckRequestToEnterPartyDungeon(info))
                DungeonManager.Instance.RequestToEnterPartyDungeon(); // names no dungeon: only one is open for the party
        }), "UIInstantParty_EnterConfirmButton");
    }

    protected override void OnInit()
    {
        base.OnInit();
        _anchorRefInfos = [new(UIName.WIDGET_HUD_RAID, BtnEnterUIEventKey), DropButton];
    }
}
