using VYRShareLib;

namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>None for players and for those who never fight.</summary>
    public MonsterMind? Mind { get; internal set; }

    public bool IsFitToFight => IsSpawned && State != eCharacterState.Flight && CharacterAi.CanBattle(Ai);
    public bool IsInSafeArea => Zone.Row.GetSaftyDataByPosition(Position) == eAreaPKType.SaftyArea;

    internal bool SparesGuild => Record.pkOption == ePKOption.Guild;
    internal double LastFoughtAt { get; set; }
    internal float SinceRegen { get; set; }

    /// <summary>When the movement of its blow or skill is over.</summary>
    internal double BusyUntil { get; set; }

    /// <summary>The skill in use, and its next unit.</summary>
    internal (SkillSequence? Skill, int Unit) Cast { get; set; }

    /// <summary>What features have added to its stats.</summary>
    internal Stat? AddedStats { get; set; }

    /// <summary>Its rule state, for rules that look at where it stands.</summary>
    internal CharacterAi PositionedAi
    {
        get
        {
            Ai.locomotion.Position = Position;
            Ai.locomotion.Forward = Spot.GetFoward();
            return Ai;
        }
    }

    /// <param name="withMargin">Leaves room for a target that a client sees elsewhere.</param>
    public bool HasInRange(Actor target, float range, bool withMargin = false) =>
        target == this || PositionedAi.IsTargetInRange(target.PositionedAi, withMargin ? range + 1 : range, withMargin);
}
