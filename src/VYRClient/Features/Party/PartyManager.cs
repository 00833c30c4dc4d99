using VYRShareLib;

namespace VYRClient;

/// <summary>The player's party and the invitations to one.</summary>
public partial class PartyManager : iContents
{
    public static PartyManager Instance => ContentsManager.Get<PartyManager>(eContentsType.Party)!;

    public bool IsParty { get; set; }

    /// <summary>The player's invitations that wait for an answer, in the order sent.</summary>
    public List<clInvitee> listInviteInfo { get; } = [];

    /// <summary>The invitation to the player that waits for an answer.</summary>
    public clInviter? inviterInfo { get; set; }

    public void SendInviteCancel(string? inviteeName, long charGuId) =>
        NetworkManager.Instance.SendPacket(new CS_PartyInviteCancel { inviteeName = inviteeName, inviteeCharGuId = charGuId });

    public override void OnInstall() { }
    public override void OnUninstall() { }

    public void OnZoneMySpawn() { } // TODO(Party)
    public bool IsPartyMember(string? name) => false; // TODO(Party)
    public bool IsPartyMember(long charGuId) => false; // TODO(Party)
    public void RefreshPartyNameCardColor() { } // TODO(Party)
    public void RefreshPartyUI() { } // TODO(Party)
    public bool UpdatePartyMember(long partyId, long charGuId, string? name) => false; // TODO(Party)

    public void OnAssistDisappear(long charGuId) { } // TODO(Party)
    public void OnDeadPC() { } // TODO(Party)
    public Party? MyParty => null; // TODO(Party)
    public bool IsPartyMaster(string? name) => false; // TODO(Party)
    public void TryPartyOut(bool isForce) { } // TODO(Party)
    public void SetPartyAssist(long charGuId, bool on) { } // TODO(Party)
    public void SendPartyInvite(string displayName, string name, long charGuId) { } // TODO(Party)
}
