using VYRShareLib;

namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>Controls a monster or guard in fights; null for players, and for characters that never fight.</summary>
    public MonsterMind? Mind { get; internal set; }

    public bool IsFitToFight => IsSpawned && State != eCharacterState.Flight && CharacterAi.CanBattle(Ai);
    public bool IsInSafeArea => Zone.Row.GetSaftyDataByPosition(Position) == eAreaPKType.SaftyArea;

    internal bool SparesGuild => Record.pkOption == ePKOption.Guild;
    internal double LastFoughtAt { get; set; }
    internal float SecondsSinceRegen { get; set; }

    /// <summary>
    /// When the actor's current attack, <see cref="SkillUnit"/> or stagger ends, in seconds of <see cref="Zone.Now"/>. A player's attack lasts until
    /// the next one may start.
    /// </summary>
    internal double BusyUntil { get; set; }

    /// <summary>The current or last skill, and the index of its next <see cref="SkillUnit"/>.</summary>
    internal (SkillSequence? Skill, int NextUnit) Cast { get; set; }

    /// <summary>Sum of the stats that <see cref="Fight.CalculatingStat"/> has added.</summary>
    internal Stat? AddedStats { get; set; }

    /// <summary><see cref="Ai"/> with its position and direction updated, for rules that measure distances.</summary>
    internal CharacterAi PositionedAi
    {
        get
        {
            Ai.locomotion.Position = Position;
            Ai.locomotion.Forward = Spot.GetFoward();
            return Ai;
        }
    }

    /// <param name="withMargin">true to add a margin for a client's request, because the client may see the target elsewhere</param>
    public bool HasInRange(Actor target, float range, bool withMargin = false) =>
        target == this || PositionedAi.IsTargetInRange(target.PositionedAi, withMargin ? range + 1 : range, withMargin);
}
