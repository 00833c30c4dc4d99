using VYRShareLib;

namespace LocalServer;

// A bot fights with the requests that a client would send.
public sealed partial class BotPlayer
{
    const double ThinkInterval = 0.3, PauseBetweenFights = 4;

    /// <summary>With less of its life it starts no fight.</summary>
    const float MinLife = 0.7f;

    /// <summary>Its prey is of its own level or up to so many below.</summary>
    const int PreyLevels = 8;

    /// <summary>Monsters so near to a real player are left to him.</summary>
    const float KeepAway = 15;

    double _nextThoughtAt, _nextHuntAt;

    /// <summary>Whom it attacks, a monster or a player, until one of them falls or may not be struck.</summary>
    public Actor? Foe { get; set; }

    /// <summary>Whether it looks for prey by itself. Left alone, it does in the fields.</summary>
    public bool? Hunts { get; set; }

    internal void Hunt()
    {
        var self = player.Actor;
        var now = player.Zone.Now;
        if (now < _nextThoughtAt || now < self.BusyUntil)
            return;
        _nextThoughtAt = now + ThinkInterval;
        if (Foe is not null && !CanFight(self, Foe))
            GiveUp();
        var isHunter = Hunts ?? (Strolls && self.Zone.Row.IsField());
        if (Foe is null && isHunter && now >= _nextHuntAt)
            LookForPrey(self);
        if (Foe is null)
            return;
        _pauseLeft = MaxPause;
        if (self.HasInRange(Foe, self.Ai.AttackRange))
            Strike(self, Foe);
        else if (!self.WalkTo(Foe.Position, Foe.Ai.Radius + self.Ai.Radius))
            GiveUp();
    }

    bool CanFight(Actor self, Actor foe) => foe.Zone == self.Zone && self.IsFitToFight && Server.Fight.MayAttack(self, foe);

    void LookForPrey(Actor self)
    {
        _nextHuntAt = self.Zone.Now + PauseBetweenFights;
        if (self.IsFitToFight && self.Record.currentHP >= self.Record.maxHP * MinLife)
            Foe = FindPrey(self, other => self.Record.level - other.Record.level <= PreyLevels && !IsTaken(other));
    }

    void GiveUp()
    {
        Foe = null;
        _nextHuntAt = player.Zone.Now + PauseBetweenFights;
        player.Actor.Stop();
    }

    /// <summary>The nearest common monster of the same level or below.</summary>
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
            _nextThoughtAt = self.Zone.Now + self.Ai.AtkIntervalTimeF(command.type);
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
