using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The pooled actor of a character. Store a <see cref="ZCCRef"/> instead of a reference.</summary>
public partial class ZoneCharacterControl : Component, ICharacterAi, IEachFrame
{
    public delegate void EnableEventHandler(eAliveEvent aliveEvent);
    public delegate void UpdateStatEventHandler(eStatEvent statEvent);
    public delegate void UpdateBuffEventHandler();

    /// <param name="randomSeedValue">seed for random choices; the same on all clients that see the death</param>
    public delegate void DeadModelEventHandler(int randomSeedValue, ZoneCharacterControl? enemy);

    /// <param name="randomSeedValue">seed for random choices; for a normal attack, the same on all clients</param>
    public delegate void AttackEventHandler(ZoneCharacterControl targetZCC, int randomSeedValue);

    public readonly CharacterAi charAi = new();
    public readonly ZCCRef TargetCur = new();

    /// <summary>Unique number for each use of the pooled actor; 0 in the pool.</summary>
    public uint createId;

    /// <summary>Rank among the targets that the player may attack next. The lowest value comes first.</summary>
    public float aggroValue = float.MaxValue;

    /// <summary>Priority of the character among the target cards on the HUD. The highest value comes first.</summary>
    public float aggroValue2 = float.MaxValue;

    /// <summary>Actor id of the first attacker since the character last left battle; 0 if there was none.</summary>
    public int lastAttackZid;

    /// <summary>Time of the character's last hit or miss on the player; 0 for none.</summary>
    public float lastTimeWithPC;

    /// <summary>Name on a player's name card. In a siege, neutral players are anonymous.</summary>
    public string extraName = "";

    /// <summary>Whether the character is dead, or would probably die from the next hit.</summary>
    public bool isAlmostDead;

    ZoneCharacterBehavior? _zoneCharacterBehavior;

    public event EnableEventHandler? AliveEvent;
    public event UpdateStatEventHandler? UpdateStatEvent;
    public event UpdateBuffEventHandler? UpdateBuffEvent;
    public event DeadModelEventHandler? DeadModelEvent;

    /// <summary>Raised when the character starts a normal attack or a chase. Excludes the player's own attacks.</summary>
    public event AttackEventHandler? AttackEvent;

    public bool IsMyPC { get; set; }
    public Character charInfo => charAi.character;
    public bool isMorph => charAi.morphStatusEffect is not null;

    static DataManager Tables => DataManager.Instance;
    static bool IsSiegeTime => ContentsManager.IsInstall && SiegeManager.instance.IsSiegeTimeCurrentZone;

    public CharacterAi GetCharacterAi() => charAi;
    public Locomotion GetLocomotion() => charAi.locomotion;

    public static ZoneCharacterControl? GetZoneCharacterControl(int zId) => ZoneManager.IsInstall ? ZoneManager.Instance.FindCharacterByZid(zId) : null;

    /// <summary>Changes the character's actor id, after a change of channel.</summary>
    public void SetNewZID(int zId)
    {
        EventManager.Trigger.GetUnitTrigger().OnChangeZID(charAi.zId, zId);
        charAi.zId = zId;
        charAi.locomotion.SetZID(zId);
    }

    public string GetCustomName()
    {
        var name = charAi.GetName() ?? "";
        return IsSiegeTime ? extraName : name;
    }

    public bool IsNotPickable() => charAi.characterStatData is { IsNotPickable: true };
    public bool IsManorGuardian() => charAi.IsManorGuardianNpc();
    public bool IsShowDamageUI() => !IsManorGuardian();
    public bool IsShowHpUI() => !IsManorGuardian();
    public void ResetAggro() => aggroValue = 0;

    public ZoneCharacterBehavior? GetZoneCharacterBehavior() => GetComponent<ZoneCharacterBehavior>();
    public void SetReference(ZoneCharacterBehavior? zcb) => _zoneCharacterBehavior = zcb;
    public bool IsBehavior(BehaviorID behaviorID) => _zoneCharacterBehavior != null && _zoneCharacterBehavior.IsCurrentBehavior(behaviorID);
    public bool HasInteractionBehaviour() => _zoneCharacterBehavior != null && _zoneCharacterBehavior.GetBehavior() is { } behavior && behavior.CanInteraction();

    public static bool IsValidZcc([NotNullWhen(true)] ZoneCharacterControl? target) => target != null && target.IsActiveAndEnabled && target.charAi.zId != 0;
    public static bool IsValidAlive([NotNullWhen(true)] ZoneCharacterControl? target) => IsValidZcc(target) && !target.charAi.IsDead();
    public static bool IsValidBattleZcc([NotNullWhen(true)] ZoneCharacterControl? target) => IsValidAlive(target) && !target.charAi.disableBattleTarget;
    public static bool IsEnableInteraction([NotNullWhen(true)] ZoneCharacterControl? target) => IsValidZcc(target) && target.HasInteractionBehaviour();

    public static AreaSettingData? GetAreaData(Vector3 position) =>
        ZoneManager.IsInstall ? ZoneManager.Instance.GetCurrentZoneSettingData()?.GetAreaSettingDataByPosition(position) : null;

    /// <summary>Returns the PvP rules of the area at a position.</summary>
    public static eAreaPKType IsInSafetyArea(Vector3 position) => (eAreaPKType)(GetAreaData(position)?.areaPKType ?? 0);

    public void EventUpdateStat(eStatEvent statEvent) => UpdateStatEvent?.Invoke(statEvent);
    public void EventUpdateBuff() => UpdateBuffEvent?.Invoke();

    public void RemoveEventHandler()
    {
        AliveEvent = null;
        UpdateStatEvent = null;
        UpdateBuffEvent = null;
        DeadModelEvent = null;
        AttackEvent = null;
    }

    protected override void OnWake() => _controller.SetZCC(this);

    protected override void OnDestroyed() => TargetCur.Reset();
}
