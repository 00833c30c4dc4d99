using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>Controls a monster or guard in fights. <see cref="Roaming"/> moves it at other times.</summary>
public sealed partial class MonsterMind(Actor self)
{
    const float SpeedUnit = 0.1f, DefaultTraceDistance = 30, ReturnSpeedFactor = 1.5f;
    const double LookInterval = 0.5, ChaseInterval = 0.3;

    enum Phase { Idle, Fighting, Returning }

    /// <summary>Seconds without a path to its foe after which the monster gives up.</summary>
    const double MaxSecondsWithoutPath = 4;

    /// <summary>Damage that each foe has done.</summary>
    readonly Dictionary<Actor, long> _threats = [];

    /// <summary>The monster's position when the fight began. It returns there afterwards.</summary>
    Vector3 _fightOrigin;
    double _nextLookAt, _nextChaseAt, _lastReachableAt;
    Phase _phase;

    /// <summary>Value of <see cref="KeepsWounds"/> when the monster gave up the fight.</summary>
    bool _keptWoundsWhenGivingUp;

    public Actor? Target { get; private set; }

    /// <summary>The foe that has done most damage and is still in the zone.</summary>
    public Actor? TopThreat => FindTopThreat(static _ => true);

    /// <summary>The real player who has done most damage and is still in the zone.</summary>
    public Actor? TopRealPlayer => FindTopThreat(static foe => foe.Player is { BotPlayer: null });

    /// <summary>How many metres the monster follows a foe from the position where the fight began.</summary>
    public float TraceDistance
    {
        get
        {
            if (field > 0)
                return field;
            return self.Spawner is { Row.traceDistance: > 0 } spawner ? spawner.Row.traceDistance : DefaultTraceDistance;
        }
        set;
    }

    /// <summary>Whether the monster attacks only enemies within its reach, and does not regain HP after a fight.</summary>
    public bool IsSentinel { get; set; }

    /// <summary>The monster's current action, which is sent to game masters.</summary>
    public eAiDecision Decision
    {
        get
        {
            if (_phase == Phase.Returning)
                return eAiDecision.Fallback;
            if (_phase == Phase.Idle)
                return self.IsWalking ? eAiDecision.Wander : eAiDecision.Decide;
            if (self.Cast.Skill is not null)
                return eAiDecision.SkillApply;
            if (Target is null)
                return eAiDecision.WeaponOut;
            return self.IsWalking ? eAiDecision.Chase : eAiDecision.Attack;
        }
    }

    double Now => self.Zone.Now;
    bool KeepsWounds => IsSentinel || self.Zone.Instance is { KeepsWounds: true };
    float BattleSpeed => self.Row.Ai!.battleSpeed * SpeedUnit;

    /// <summary>Adds threat and starts the fight. Has no effect while the monster returns from an earlier fight.</summary>
    public void AddThreat(Actor foe, int damage)
    {
        if (_phase == Phase.Returning || self.IsDead)
            return;
        _threats[foe] = _threats.GetValueOrDefault(foe) + damage;
        if (_phase == Phase.Fighting)
            return;
        _phase = Phase.Fighting;
        _fightOrigin = self.Position;
        _lastReachableAt = Now;
        self.Stop();
        self.BaseSpeed = BattleSpeed;
        Fight.DrawWeapon(self);
    }

    /// <summary>Stops the monster for a moment. Players are stopped by their own clients.</summary>
    internal void Stagger(double seconds)
    {
        if (seconds == 0)
            return;
        self.Stop();
        self.BusyUntil = Math.Max(self.BusyUntil, Now + seconds);
    }

    internal void Step()
    {
        if (_phase == Phase.Returning)
            StepReturn();
        else if (_phase == Phase.Fighting)
            StepFight();
        else if (self.State == eCharacterState.Battle)
        {
            // Ends the battle state, because the monster has no opponent. Damage without an attacker also starts this state.
            EndFight();
        }
        else if (Now >= _nextLookAt)
            LookAround();
    }

    Actor? FindTopThreat(Func<Actor, bool> counts) =>
        _threats.Where(threat => threat.Value > 0 && threat.Key.IsSpawned && counts(threat.Key)).OrderByDescending(threat => threat.Value).FirstOrDefault().Key;

    void LookAround()
    {
        _nextLookAt = Now + LookInterval;
        if (self.Row.GetAggressive() == 0)
            return;
        for (var i = 0; i < self.Zone.Players.Count && _phase == Phase.Idle; i++)
        {
            var other = self.Zone.Players[i].Actor;
            if (Notices(other))
                AddThreat(other, damage: 0);
        }
    }

    bool Notices(Actor other)
    {
        var sight = self.Row.Sight;
        if (self.DistanceTo(other) > sight || !self.Server.Fight.MayAttack(self, other))
            return false;
        // Ignores players in safe areas, except in field layers, whose scenarios may place monsters in safe areas.
        var isProtected = other.IsInSafeArea && !FieldLayers.IsLayer(self.Zone);
        // Uses HasInRange instead of DistanceTo, because it also checks for obstacles.
        return !isProtected && self.HasInRange(other, sight);
    }

    void StepFight()
    {
        var isActing = Now < self.BusyUntil || TryContinueSkill();
        if (isActing)
        {
            // Restarts MaxSecondsWithoutPath, because time spent attacking or staggered must not count.
            _lastReachableAt = Now;
            return;
        }
        Target = ChooseTarget();
        if (_threats.Count == 0 || self.Position.Distance2D(_fightOrigin) > TraceDistance || Now - _lastReachableAt > MaxSecondsWithoutPath)
        {
            GiveUp();
        }
        else if (Target is null)
        {
            // No foe can be attacked at the moment, so the monster waits.
            self.Stop();
            _lastReachableAt = Now;
        }
        else if (self.HasInRange(Target, self.Ai.AttackRange))
        {
            self.Stop();
            _lastReachableAt = Now;
            Attack(Target);
        }
        else if (TryUseScriptedSkill(Target))
        {
            _lastReachableAt = Now;
        }
        else if (Now >= _nextChaseAt)
        {
            Chase(Target);
        }
    }

    /// <summary>Returns the foe to attack, and forgets foes that are dead or too far away.</summary>
    Actor? ChooseTarget()
    {
        var fight = self.Server.Fight;
        Actor? topThreat = null;
        var mostDamage = -1L;
        // Removes lost foes within the loop, which a Dictionary allows.
        foreach (var (foe, damage) in _threats)
        {
            if (!foe.IsFitToFight || foe.DistanceTo(self) > 2 * TraceDistance)
            {
                _threats.Remove(foe);
            }
            else if (damage > mostDamage && fight.MayAttack(self, foe) && (!IsSentinel || self.HasInRange(foe, self.Ai.AttackRange)))
            {
                topThreat = foe;
                mostDamage = damage;
            }
        }
        var provoker = self.Zone.Find(self.Ai.provokeTargetzId);
        return provoker is not null && fight.MayAttack(self, provoker) ? provoker : topThreat;
    }

    /// <summary>Approaches the target at one of five angles, so that a pack overlaps less.</summary>
    void Chase(Actor target)
    {
        _nextChaseAt = Now + ChaseInterval;
        if (!self.Row.IsMovable)
            return;
        if (!self.Ai.CanMove())
        {
            _lastReachableAt = Now;
            return;
        }
        // Difference between two neighbouring angles of approach.
        const float RadiansApart = 0.4f;
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, (self.Id % 5 - 2) * RadiansApart);
        var side = Vector3.Transform((self.Position - target.Position).Normalized(), turn);
        var beside = target.Position + side * (self.Ai.Radius + target.Ai.Radius + self.Ai.AttackRange / 2);
        var hasPath = self.WalkTo(self.Zone.Ground.WalkStraight(target.Position, beside));
        if (hasPath)
            _lastReachableAt = Now;
    }

    void GiveUp()
    {
        _phase = Phase.Returning;
        Target = null;
        // Stores KeepsWounds, because it can change before the monster is home.
        _keptWoundsWhenGivingUp = KeepsWounds;
        _threats.Clear();
        self.Stop();
        self.BaseSpeed = BattleSpeed * ReturnSpeedFactor;
    }

    void StepReturn()
    {
        if (self.IsWalking)
            return;
        var isHeld = self.Row.IsMovable && !self.Ai.CanMove();
        if (isHeld)
            return;
        var isHome = self.Position.Distance2D(_fightOrigin) < 1;
        var walksHome = !isHome && self.WalkTo(_fightOrigin);
        if (!walksHome)
            EndFight();
    }

    void EndFight()
    {
        _phase = Phase.Idle;
        _reactionsUsed.Clear();
        foreach (var effect in self.Ai.GetStatusEffectList().ToArray())
        {
            var isTemporary = effect.timeDuration >= 0;
            if (isTemporary)
                StatusEffects.Remove(self, effect.statusEffectId);
        }
        self.BaseSpeed = self.Row.Ai!.fieldSpeed * SpeedUnit;
        // Checks both values, because KeepsWounds can change while the monster walks home.
        if (!_keptWoundsWhenGivingUp && !KeepsWounds)
            self.Ai.SetCurrentHP(self.Record.maxHP);
        _keptWoundsWhenGivingUp = false;
        self.State = eCharacterState.Alive;
    }
}
