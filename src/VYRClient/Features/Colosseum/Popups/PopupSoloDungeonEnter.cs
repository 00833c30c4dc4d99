/*
 * Shows the solo dungeon and the server's answer on whether the player may enter. SetWindowData
 * stores that answer, and a click on the enter button later picks the reaction from it, without
 * asking the server again.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>The popup to enter the solo dungeon. Opens even if the player has no ticket or is in a party.</summary>
public class PopupSoloDungeonEnter : ArenaEnterPopup
{
    eCommonResult DungeonResult = (eCommonResult)(-1); // no result yet

    public static void Show(int colosseumID, eCommonResult result) =>
        UIManager.Open<PopupSoloDungeonEnter>()!.SetWindowData(colosseumID, result);

    public void SetWindowData(int id, eCommonResult result)
    {
        DungeonResult = result;
        // Success alone enables the button. The refusals keep it disabled, and their reason is
        // shown by CheckShowEnterancePopup.
        SetEnableEnterButton(result == eCommonResult.Success);
        ShowArena(id);
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        SetVisible("btn_help", false);
    }

    protected override void CheckShowEnterancePopup()
    {
        // A result without a case here, such as the initial -1, shows nothing. The base class has
        // already hidden the popup by then.
        switch (DungeonResult)
        {
            case eCommonResult.CanNotEnterWithPartyJoinState:
                Toast.Say("EventSoloDungeon_NoParty_Msg");
                break;
            case eCommonResult.NotEnoughEnteranceTicket:
                Toast.Say("EventSoloDungeon_EnterCount_Msg");
                break;
            case eCommonResult.Success:
                ConfirmDialog.Ask("EventSoloDungeon_EnterPopupTitle", ConfirmDialog.TwoLines("EventSoloDungeon_EnterPopupDesc", "EventSoloDungeon_EnterPopupWarning"),
                    ColosseumManager.instance.EnterToSoloDungeon);
                break;
        }
    }
}
