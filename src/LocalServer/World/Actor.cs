using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>A player's character, a monster, an NPC or a field object in a zone.</summary>
public sealed partial class Actor
{
    const float SpeedUnit = 0.1f, DefaultReach = 2;

    /// <summary>Tolerance of <see cref="Reaches"/> in metres, because the server learns of a client's position a little late.</summary>
    const float ReachMargin = 3;

    internal Actor(Zone zone, Character record, Vector3 position, float angle)
    {
        Zone = zone;
        record.characterState = eCharacterState.Alive;
        Ai.Init(record, isRespawn: false);
        Id = record.zId;
        Path.zId = Id;
        PendingUpdate.zId = Id;
        Position = position.Flat();
        Home = Position;
        Angle = angle;
    }

    public Zone Zone { get; }
    public GameServer Server => Zone.Server;

    /// <summary>The actor's id, called zId in messages.</summary>
    public int Id { get; }

    /// <summary>The character's state and stats. Clients get changes of HP and state automatically.</summary>
    public CharacterAi Ai { get; } = new();

    /// <summary>The character's data as clients see it. Call <see cref="MarkChanged"/> after writing to it.</summary>
    public Character Record => Ai.character;
    public CharacterStatData Row => Ai.characterStatData!;

    /// <summary>The player who controls the actor. Null for monsters, NPCs and field objects.</summary>
    public Player? Player { get; internal init; }

    /// <summary>The spawner that created the actor, or null if there was none.</summary>
    public Spawner? Spawner { get; internal init; }

    /// <summary>Whether the actor is in the zone. False while its player still loads.</summary>
    public bool IsSpawned { get; internal set; }

    public eCharacterState State
    {
        get => Record.characterState;
        set => Ai.SetCharacterState(value);
    }

    public bool IsDead => Ai.IsDead();

    /// <summary>Speed in metres per second, without the bonuses of stats and mounts.</summary>
    public float BaseSpeed
    {
        get;
        set
        {
            field = value;
            MarkChanged(eDirtyFlag.MoveSpeed);
        }
    }

    public float DistanceTo(Actor other) => Vector3.Distance(Position, other.Position);

    /// <summary>Whether the actor stands near enough to talk to an NPC or to use an object.</summary>
    public bool Reaches(Actor other)
    {
        var reach = other.Row.Interaction is { interactionDist: > 0 } row ? row.interactionDist : DefaultReach;
        return DistanceTo(other) <= reach + Ai.Radius + other.Ai.Radius + ReachMargin;
    }

    /// <summary>Makes the actor dead, without the events, rewards and penalties of <see cref="Fight.Slay"/>.</summary>
    internal void LieDead()
    {
        Ai.SetCurrentHP(0);
        State = eCharacterState.Dead;
    }

    /// <summary>Returns <see cref="Record"/>, after updating its position and the remaining times of its status effects.</summary>
    public Character Describe()
    {
        Record.position = Spot;
        foreach (var effect in Record.statusEffectList)
            CharacterAi.AdjustTimeDuration(effect);
        return Record;
    }

    internal void Create()
    {
        Ai.characterStatHandler = MarkChanged;
        BaseSpeed = Player is null ? (Row.Ai?.fieldSpeed ?? 0) * SpeedUnit : Ai.modelData.runSpeed;
        // Calculates maximum HP and attack speed, because OnCreating does so only for actors to which it adds stats.
        MarkChanged(eDirtyFlag.MaxHP | eDirtyFlag.AttackSpeed);
        Zone.World.OnCreating(this);
        var hp = Record.maxHP;
        // Restores the saved HP, except for dead or new characters and in the tutorial.
        if (Player?.Character.Info is { curHP: > 0, lastZoneId: > 0 } saved && !Zone.Row.isTutorial)
            hp = Math.Min(saved.curHP, hp);
        Ai.SetCurrentHP(hp);
        // Resets the changes before IsNew is set, because ResetChanges also resets IsNew.
        ResetChanges();
        IsNew = true;
    }
}
