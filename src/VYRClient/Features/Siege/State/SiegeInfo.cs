using VYRShareLib;

namespace VYRClient;

/// <summary>Today's siege of one castle.</summary>
public class SiegeInfo
{
    public int CastleID { get; set; }
    public eSiegeState SiegeState { get; set; } = eSiegeState.Max;

    /// <summary>Where the holder of the crown was last reported.</summary>
    public Position updatedCharacter { get; private set; } = new();

    /// <summary>The masters of the teams and their allies alike.</summary>
    public Dictionary<long, SiegeGuild> DicAttendSiegeGuilds { get; } = [];

    public SiegeBidInfo BidInfo { get; } = new();
    public uint DoorEffectId { get; set; }

    public void Reset()
    {
        CastleID = 0;
        SiegeState = eSiegeState.Max;
        DoorEffectId = 0;
        updatedCharacter = new();
        DicAttendSiegeGuilds.Clear();
        BidInfo.Reset();
    }

    public void OnDoorTriggerCallback() => Toast.Say("TheOwnerOfTheCastleCanNotGoOut");

    public void SetDoorTrigger(ref Action? callback) => callback = OnDoorTriggerCallback;
}
