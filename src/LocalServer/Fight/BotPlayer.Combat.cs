using VYRShareLib;

namespace LocalServer;

// Bots attack with the same requests as clients.
public sealed partial class BotPlayer
{
    const double ThinkInterval = 0.3, PauseBetweenFights = 4;

    /// <summary>Fraction of maximum HP below which a strolling bot does not look for monsters to attack.</summary>
    const float MinHPFraction = 0.7f;

    /// <summary>Maximum number of levels between a strolling bot and a weaker monster that it chooses to attack.</summary>
    const int PreyLevels = 8;

    /// <summary>Metres around a real player in which strolling bots choose no prey.</summary>
    const float KeepAway = 15;

    double _nextThoughtAt, _nextHuntAt;

    /// <summary>The monster or player that the bot attacks.</summary>
    public Actor? Foe { get; set; }

    internal void StepFight()
    {
        var self = player.Actor;
        var now = player.Zone.Now;
        if (now < _nextThoughtAt || now < self.BusyUntil)
            return;
        _nextThoughtAt = now + ThinkInterval;
        if (Foe is not null && !CanFight(self, Foe))
            GiveUp();
        var isHunter = Strolls && self.Zone.Row.IsField();
        if (Foe is null && isHunter && now >= _nextHuntAt)
            LookForPrey(self);
        if (Foe is null)
            return;
        // Delays the bot's next stroll until some time after the fight.
        _pauseLeft = MaxPause;
        if (self.HasInRange(Foe, self.Ai.AttackRange))
        {
            Strike(self, Foe);
            return;
        }
        var canReach = self.WalkTo(Foe.Position, stopBefore: Foe.Ai.Radius + self.Ai.Radius);
        if (!canReach)
            GiveUp();
    }

    bool CanFight(Actor self, Actor foe) => foe.Zone == self.Zone && self.IsFitToFight && Server.Fight.MayAttack(self, foe);

    void LookForPrey(Actor self)
    {
        _nextHuntAt = self.Zone.Now + PauseBetweenFights;
        if (self.IsFitToFight && self.Record.currentHP >= self.Record.maxHP * MinHPFraction)
            Foe = FindPrey(self, other => self.Record.level - other.Record.level <= PreyLevels && !IsTaken(other));
    }

    void GiveUp()
    {
        Foe = null;
        _nextHuntAt = player.Zone.Now + PauseBetweenFights;
        player.Actor.Stop();
    }

    /// <summary>Returns the nearest monster of the same level or below. Skips bosses, and monsters that are fighting.</summary>
    internal static Actor? FindPrey(Actor self, Predicate<Actor> isFree) => self.Zone.Actors
        .Where(other => other is { IsSpawned: true, State: eCharacterState.Alive, Row.IsUncommonMonster: false } && other.Ai.IsMonster()
            && other.Record.level <= self.Record.level && isFree(other))
        .MinBy(self.DistanceTo);

    static bool IsTaken(Actor prey) =>
        prey.Zone.Players.Any(rival => rival.BotPlayer is { } botPlayer ? botPlayer.Foe == prey : rival.Actor.DistanceTo(prey) < KeepAway);

    void Strike(Actor self, Actor foe)
    {
        self.Stop();
        var command = new UserCommand { type = eActionType.SkillUse, targetZid = foe.Id, pos2 = self.Spot };
        if (ReadySkill(self, foe) is { } skill)
        {
            command.skillId = skill.id;
            if (skill.IsSelfCast)
                command.targetZid = self.Id;
        }
        else
        {
            command.type = self.Ai.DecideNormalAttackType((float)self.Zone.Now);
        }
        SendRequest(new CS_BattleCommand { command = command });
    }

    SkillSequence? ReadySkill(Actor self, Actor foe)
    {
        if (!self.Ai.CanSkill())
            return null;
        foreach (var (slot, skillId) in player.Character.SkillSlots)
        {
            if (self.Zone.Now < player.Character.SkillSlotCooldowns.GetValueOrDefault(slot))
                continue;
            if (SkillBook.Find(player.Character, skillId) is { IsMoveingSkill: false } skill && (skill.IsSelfCast || self.HasInRange(foe, skill.Range)))
                return skill;
        }
        return null;
    }
}
