using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>A character in a zone: a player's, a monster, an NPC or a field object. Features add what they keep of it in partial files.</summary>
public sealed partial class Actor
{
    const float SpeedUnit = 0.1f, DefaultReach = 2;

    /// <summary>A client reports its place a little late, and measures from edge to edge.</summary>
    const float ReachMargin = 3;

    internal Actor(Zone zone, Character record, Vector3 position, float angle)
    {
        Zone = zone;
        record.characterState = eCharacterState.Alive;
        Ai.Init(record, isRespawn: false);
        Id = Path.zId = PendingUpdate.zId = record.zId;
        Home = Position = position.Flat();
        Angle = angle;
    }

    public Zone Zone { get; }
    public GameServer Server => Zone.Server;

    /// <summary>Its id in the zone, which messages call zId.</summary>
    public int Id { get; }

    /// <summary>Its rule state. Viewers learn by themselves of what its setters and stats report.</summary>
    public CharacterAi Ai { get; } = new();

    /// <summary>What clients are told of it. Who writes here calls <see cref="Changed"/>.</summary>
    public Character Record => Ai.character;
    public CharacterStatData Row => Ai.characterStatData!;

    /// <summary>None but for a player's.</summary>
    public Player? Player { get; internal init; }

    /// <summary>None for a player's, and for what a feature brought forth.</summary>
    public Spawner? Spawner { get; internal init; }

    /// <summary>Whether it can be seen and found: a player's once the zone is loaded, and none after its removal.</summary>
    public bool IsSpawned { get; internal set; }

    public eCharacterState State
    {
        get => Record.characterState;
        set => Ai.SetCharacterState(value);
    }

    public bool IsDead => Ai.IsDead();

    /// <summary>Metres a second before stats and mounts: at first a player's run, or another's stroll.</summary>
    public float BaseSpeed
    {
        get;
        set
        {
            field = value;
            Changed(eDirtyFlag.MoveSpeed);
        }
    }

    public float DistanceTo(Actor other) => Vector3.Distance(Position, other.Position);

    /// <summary>Whether it stands near enough to talk to an NPC or to handle an object.</summary>
    public bool Reaches(Actor other)
    {
        var reach = other.Row.Interaction is { interactionDist: > 0 } row ? row.interactionDist : DefaultReach;
        return DistanceTo(other) <= reach + Ai.Radius + other.Ai.Radius + ReachMargin;
    }

    /// <summary>Without a death, which was reported when it came.</summary>
    internal void LieDead()
    {
        Ai.SetCurrentHP(0);
        State = eCharacterState.Dead;
    }

    /// <summary>Its whole record as it is now.</summary>
    public Character Describe()
    {
        Record.position = Spot;
        foreach (var effect in Record.statusEffectList)
            CharacterAi.AdjustTimeDuration(effect);
        return Record;
    }

    internal void Create()
    {
        Ai.characterStatHandler = Changed;
        BaseSpeed = Player is null ? (Row.Ai?.fieldSpeed ?? 0) * SpeedUnit : Ai.modelData.runSpeed;
        Changed(eDirtyFlag.MaxHP | eDirtyFlag.AttackSpeed);
        Zone.World.OnCreating(this);
        var life = Record.maxHP;
        // The dead, and those who have not played yet, come with full life.
        if (Player?.Character.Info is { curHP: > 0, lastZoneId: > 0 } saved && !Zone.Row.isTutorial)
            life = Math.Min(saved.curHP, life);
        Ai.SetCurrentHP(life);
        // Also resets IsNew.
        ClearPendingUpdate();
        IsNew = true;
    }
}
