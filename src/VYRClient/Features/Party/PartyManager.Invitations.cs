using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Invitations, sent and received.
public partial class PartyManager
{
    string? preInviteCharName, preInviteCharDisplayName;
    long preInviteCharGuId;
    Coroutine? coRequestList;

    public double maxWaitTimeForInvite => 20;

    /// <summary>An invitation waits until the new party exists.</summary>
    public bool preInvite { get; private set; }

    /// <summary>The player's invitations that wait for an answer, in the order sent.</summary>
    public List<clInvitee> listInviteInfo { get; } = [];

    /// <summary>The invitation to the player that waits for an answer.</summary>
    public clInviter? inviterInfo { get; set; }

    /// <summary>Whether members and invited ones leave a seat.</summary>
    public bool HasFreeSeat => (myParty?.charDisplayList.Count ?? 0) + listInviteInfo.Count < MostMembers;

    public static double SecondsUntil(DateTime limitTime) => (limitTime - GameManager.Instance.GetServerLocalTime()).TotalSeconds;

    public int GetInviteCount() => listInviteInfo.Count;
    public bool IsAlreadyInvite(string? name) => listInviteInfo.Exists(invitee => invitee.inviteeName == name);

    /// <summary>Without a party, one is founded first.</summary>
    public void SendPartyInvite(string? displayName, string? name, long charGuId)
    {
        if (IsParty && !HasFreeSeat)
        {
            Toast.Say("UIPartyMsgPartyInvitationCountExceed");
            return;
        }
        if (ZonePlayer.OwnCharacter is { } hero && hero.GetCharacterAi().charGuId == charGuId)
            return;
        if (IsParty)
        {
            ZonePacketHandler.SendPartyInvite(displayName, name, charGuId);
            return;
        }
        preInvite = true;
        preInviteCharDisplayName = displayName;
        preInviteCharName = name;
        preInviteCharGuId = charGuId;
        PartyCreate();
    }

    public void SendPrePartyInvite()
    {
        if (!IsParty)
            return;
        ZonePacketHandler.SendPartyInvite(preInviteCharDisplayName, preInviteCharName, preInviteCharGuId);
        ClearPreInvite();
    }

    public void ClearPreInvite()
    {
        preInvite = false;
        preInviteCharDisplayName = "";
        preInviteCharName = "";
        preInviteCharGuId = 0;
    }

    public void SendInviteCancel(string? inviteeName, long charGuId) =>
        NetworkManager.Instance.SendPacket(new CS_PartyInviteCancel { inviteeName = inviteeName, inviteeCharGuId = charGuId });

    public void CancelRequest(string? name, long charGuId) => SendInviteCancel(name, charGuId);

    /// <summary>Its time is over. It goes before the server answers: whoever draws the list anew meanwhile would end it again.</summary>
    public void EndInvite(clInvitee invitee)
    {
        listInviteInfo.Remove(invitee);
        CancelRequest(invitee.inviteeName, invitee.charGuId);
    }

    public void SuccessInviteAlarm(string? displayName, string? name, int level, int rena, int characterId)
    {
        Toast.Say("UIPartyInvited", PartyLook.Name(displayName, name));
        if (IsAlreadyInvite(name))
            return;
        SetInviteInfo(new clInvitee(displayName, name, level, GameManager.Instance.GetServerLocalTime(), rena, characterId));
        RefreshPartyUI();
        ShowPartyTab();
    }

    public void SuccessInvitedAlarm(string? inviterName, string? inviterDisplayName, int level, DateTime arrivalTime, ePartyItemDistribution distRule)
    {
        inviterInfo = new clInviter(inviterDisplayName, inviterName, level, arrivalTime, distRule);
        // An open window may cover the tab.
        Toast.Say("UIDashBoardPartyInvitation", PartyLook.Name(inviterDisplayName, inviterName));
        ShowPartyTab();
        // It takes the place of the quests, where the player may just be about to click.
        if (UIManager.Find<WidgetHudQuest>() is { } hud)
            UIEvents.BlockInput(hud.GetUIEventObject("btn_partyInvitation")!.Object);
    }

    public void RemoveInviteInfo(string? name)
    {
        var index = listInviteInfo.FindIndex(invitee => invitee.inviteeName == name);
        if (index >= 0)
            listInviteInfo.RemoveAt(index);
    }

    public void RemovePartyInviteInfo()
    {
        if (!IsParty)
            listInviteInfo.Clear();
    }

    static void ShowPartyTab()
    {
        if (UIManager.Find<WidgetHudQuest>() is not { } hud)
            return;
        hud.ChangeTabAndUnFolding(WidgetHudQuest.PartyTab);
        hud.RefreshParty();
    }

    void SetInviteInfo(clInvitee invitee)
    {
        listInviteInfo.Add(invitee);
        coRequestList ??= StartCoroutine(CheckRequestTime());
    }

    /// <summary>The card on the HUD cancels on the dot; this does it a second later, for when no card is shown.</summary>
    IEnumerator CheckRequestTime()
    {
        while (listInviteInfo.Count > 0)
        {
            foreach (var late in listInviteInfo.FindAll(static invitee => SecondsUntil(invitee.limitTime) <= -1))
                EndInvite(late);
            yield return Waiters.Seconds(1);
        }
        coRequestList = null;
    }
}
