/*
 * Shows the player's chao points now and after a recovery, with the price, and requests the
 * recovery. Points and price are calculated anew at each use, so display and check follow the
 * character's current state. OnBtnRestore checks the conditions, sends the request and closes the
 * popup without changing points or gold itself.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Removes chao points for gold. Chao points are the penalty for killing innocent players.</summary>
public class PopupPkGrade : UIPopup2
{
    /// <summary>
    /// Gives 0 without an own character, which ReasonNotToRestore then treats as nothing to remove.
    /// </summary>
    static int Points => ZonePlayer.OwnCharacter is { } own ? own.GetCharacterAi().GetChao() : 0;
    static ConfigConstant Constants => DataManager.Instance.GetConfigConstatant();
    static long Price => Atonement.Price(Constants, Points, DungeonUtil.OwnLevel);

    /// <summary>Whether the player can remove chao points. If not, shows the reason.</summary>
    public static bool IsCanRestore() => Toast.Passes(ReasonNotToRestore());

    /// <summary>
    /// Returns the text key of the first condition that fails, or null if none does. A player with
    /// 0 points and too little gold therefore sees Fail1, not Fail3. Gold equal to the price is
    /// enough.
    /// </summary>
    static string? ReasonNotToRestore()
    {
        if (Points < 1)
            return "UI_Notorious_Popup_Fail1";
        if (DungeonManager.Instance.GetMyTicket().chaoRecoveryCount == 0)
            return "UI_Notorious_Popup_Fail2";
        return Wallet.Gold < Price ? "UI_Notorious_Popup_Fail3" : null;
    }

    public void OnBtnClose() => UIManager.Instance.DeleteUI(ID);

    public void OnBtnRestore()
    {
        if (!IsCanRestore())
            return;
        // Requests to remove chao points, which players get for killing innocent players.
        ZonePacketHandler.SendChaoRecovery();
        OnBtnClose();
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UIUtil.HideOthers(this);
    }

    public override void Refresh()
    {
        if (ZonePlayer.OwnCharacter == null)
            return;
        ShowGrade("spr_pkGrade1", "lbl_pkGrade1", Points);
        // Previews the points left after one recovery: if Atonement.Points gave 100 for 300
        // points, this would show 200.
        ShowGrade("spr_pkGrade2", "lbl_pkGrade2", Points - Atonement.Points(Constants, Points));
        SetLabel("lbl_price", Price.ToStringCurrency());
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key is ("btn_close" or "btn_cancel"))
            OnBtnClose();
        else if (type == UIEventType.Click && key == "btn_restore")
            OnBtnRestore();
    }

    void ShowGrade(string markKey, string pointsKey, int points)
    {
        var mark = CharacterUtil.GetChaoMark_Sprite(points);
        // An empty sprite name means that these points have no mark, so the image is hidden while
        // the number stays.
        SetVisible(markKey, mark != "");
        SetSprite(markKey, mark);
        SetLabel(pointsKey, $"{points}");
    }
}
