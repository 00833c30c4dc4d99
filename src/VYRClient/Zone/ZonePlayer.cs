using Engine;

namespace VYRClient;

/// <summary>The local player in a zone.</summary>
public partial class ZonePlayer : SingletonComponent<ZonePlayer>, IEachFrame
{
    ZoneCharacterControl? _pc;

    /// <summary>The player's character, once it has appeared.</summary>
    public ZoneCharacterControl? PC
    {
        get => _pc;
        set
        {
            _pc = value;
            if (value != null)
                SkillManager.instance.OnSetPC(PCName);
        }
    }

    /// <summary>The same for those who do not know whether there is a player.</summary>
    public static ZoneCharacterControl? OwnCharacter => IsInstall ? Instance.PC : null;

    /// <summary>The character stands in a fight.</summary>
    public bool IsBattleState { get; set; }

    /// <summary>Drops the player's command and target and stands still.</summary>
    public void StopPCAction() { }

    /// <param name="bSendPacket">Tells the server where the character stands.</param>
    public void MoveStop(bool bSendPacket) { }

    public void EachFrame()
    {
        NetworkManager.Instance.SendPing();
        SkillManager.instance.UpdateSkillCooldown(Clock.Delta);
    }

    protected override void Dispose(bool disposing) { }
}
