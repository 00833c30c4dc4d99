using VYRShareLib;

namespace VYRClient;

/// <summary>Today's siege of one castle.</summary>
public class SiegeInfo
{
    public int CastleID { get; set; }
    public eSiegeState SiegeState { get; set; } = eSiegeState.Max;

    /// <summary>Last reported position of the crown's holder.</summary>
    public Position updatedCharacter { get; private set; } = new();

    /// <summary>The guilds of all teams by id, both the leading ones and their allies.</summary>
    public Dictionary<long, SiegeGuild> DicAttendSiegeGuilds { get; } = [];

    public SiegeBidInfo BidInfo { get; } = new();
    public uint DoorEffectId { get; set; }

    public void Reset()
    {
        CastleID = 0;
        SiegeState = eSiegeState.Max; // unknown
        DoorEffectId = 0;
        updatedCharacter = new();
        DicAttendSiegeGuilds.Clear();
        BidInfo.Reset();
    }

    public void OnDoorTriggerCallback() => Toast.Say("TheOwnerOfTheCastleCanNotGoOut");

    public void SetDoorTrigger(ref Action? callback) => callback = OnDoorTriggerCallback;
}
