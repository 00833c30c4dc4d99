using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>Leads a monster or a guard through a fight: it notices, chases, strikes, gives up and goes home. At peace it roams like anyone.</summary>
public sealed partial class MonsterMind(Actor self)
{
    const float Tenths = 0.1f, UsualTrace = 30, HomewardHaste = 1.5f;
    const double LookEvery = 0.5, SteerEvery = 0.3;

    enum Mood { AtPeace, Fighting, GoingHome }

    /// <summary>So long it looks for a way to its foe.</summary>
    const double Patience = 4;

    /// <summary>The damage that each foe has done.</summary>
    readonly Dictionary<Actor, long> _grudges = [];

    /// <summary>Where the fight began.</summary>
    Vector3 _post;
    double _nextLookAt, _nextSteerAt, _lastHopeAt;
    Mood _mood;

    /// <summary>As it gave up: who dealt the wounds may be back before it is home.</summary>
    bool _hadToKeepWounds;

    /// <summary>Whom it fights now.</summary>
    public Actor? Target { get; private set; }

    /// <summary>Who has done most damage and is still there.</summary>
    public Actor? TopThreat => Worst(static _ => true);

    /// <summary>The same among players who are no bots.</summary>
    public Actor? WorstRealPlayer => Worst(static foe => foe.Player is { BotPlayer: null });

    /// <summary>How far it follows from where the fight began.</summary>
    public float TraceDistance { get => field > 0 ? field : self.Spawner?.Row.traceDistance is > 0 and var metres ? metres : UsualTrace; set; }

    /// <summary>It strikes only at foes in its reach, and keeps its wounds when the fight is over.</summary>
    public bool IsSentinel { get; set; }

    /// <summary>What it is about, for the markers of game masters.</summary>
    public eAiDecision Decision => _mood == Mood.GoingHome ? eAiDecision.Fallback
        : _mood == Mood.AtPeace ? self.IsWalking ? eAiDecision.Wander : eAiDecision.Decide
        : self.Cast is (not null, _) ? eAiDecision.SkillApply
        : Target is null ? eAiDecision.WeaponOut
        : self.IsWalking ? eAiDecision.Chase
        : eAiDecision.Attack;

    double Now => self.Zone.Now;
    bool KeepsWounds => IsSentinel || self.Zone.Instance is { KeepsWounds: true };
    float BattleSpeed => self.Row.Ai!.battleSpeed * Tenths;

    /// <summary>Makes someone its foe. On its way home it lets nothing turn it.</summary>
    public void AddThreat(Actor foe, int damage)
    {
        if (_mood == Mood.GoingHome || self.IsDead)
            return;
        _grudges[foe] = _grudges.GetValueOrDefault(foe) + damage;
        if (_mood == Mood.Fighting)
            return;
        (_mood, _post, _lastHopeAt) = (Mood.Fighting, self.Position, Now);
        self.Stop();
        self.BaseSpeed = BattleSpeed;
        Fight.DrawWeapon(self);
    }

    /// <summary>Has it stand still for a moment. Players' clients stop them by themselves.</summary>
    internal void Stagger(double seconds)
    {
        if (seconds == 0)
            return;
        self.Stop();
        self.BusyUntil = Math.Max(self.BusyUntil, Now + seconds);
    }

    internal void Step()
    {
        if (_mood == Mood.GoingHome)
            GoHome();
        else if (_mood == Mood.Fighting)
            FightOn();
        else if (self.State == eCharacterState.Battle)
            Calm();
        else if (Now >= _nextLookAt)
            LookAround();
    }

    Actor? Worst(Func<Actor, bool> counts) =>
        _grudges.Where(grudge => grudge.Value > 0 && grudge.Key.IsSpawned && counts(grudge.Key)).OrderByDescending(grudge => grudge.Value).FirstOrDefault().Key;

    void LookAround()
    {
        _nextLookAt = Now + LookEvery;
        if (self.Row.GetAggressive() == 0)
            return;
        // A scene may bring them into the middle of a village.
        var isSafe = !FieldLayers.IsLayer(self.Zone);
        for (var i = 0; i < self.Zone.Players.Count && _mood == Mood.AtPeace; i++)
        {
            var other = self.Zone.Players[i].Actor;
            if (self.DistanceTo(other) <= self.Row.Sight && self.Server.Fight.MayAttack(self, other) && !(isSafe && other.IsInSafeArea) && self.HasInRange(other, self.Row.Sight))
                AddThreat(other, 0);
        }
    }

    void FightOn()
    {
        if (Now < self.BusyUntil || GoesOnCasting())
        {
            // Whoever casts or reels from a blow is not looking for a way.
            _lastHopeAt = Now;
            return;
        }
        Target = ChooseTarget();
        if (_grudges.Count == 0 || self.Position.Distance2D(_post) > TraceDistance || Now - _lastHopeAt > Patience)
        {
            GiveUp();
        }
        else if (Target is null)
        {
            // Its foes hide, and will not for ever.
            self.Stop();
            _lastHopeAt = Now;
        }
        else if (self.HasInRange(Target, self.Ai.AttackRange))
        {
            self.Stop();
            _lastHopeAt = Now;
            Attack(Target);
        }
        else if (Reacts(Target))
        {
            _lastHopeAt = Now;
        }
        else if (Now >= _nextSteerAt)
        {
            Chase(Target);
        }
    }

    Actor? ChooseTarget()
    {
        var fight = self.Server.Fight;
        var worst = (Actor?)null;
        var most = -1L;
        foreach (var (foe, damage) in _grudges)
        {
            if (!foe.IsFitToFight || foe.DistanceTo(self) > 2 * TraceDistance)
                _grudges.Remove(foe);
            else if (damage > most && fight.MayAttack(self, foe) && (!IsSentinel || self.HasInRange(foe, self.Ai.AttackRange)))
            {
                worst = foe;
                most = damage;
            }
        }
        return self.Zone.Find(self.Ai.provokeTargetzId) is { } provoker && fight.MayAttack(self, provoker) ? provoker : worst;
    }

    /// <summary>Each comes in a little from its own side, so that a pack does not stand in one place.</summary>
    void Chase(Actor target)
    {
        _nextSteerAt = Now + SteerEvery;
        if (self.Row.IsMovable && !self.Ai.CanMove())
        {
            _lastHopeAt = Now;
            return;
        }
        var side = Vector3.Transform((self.Position - target.Position).Normalized(), Quaternion.CreateFromAxisAngle(Vector3.UnitY, (self.Id % 5 - 2) * 0.4f));
        var beside = target.Position + side * (self.Ai.Radius + target.Ai.Radius + self.Ai.AttackRange / 2);
        if (self.Row.IsMovable && self.WalkTo(self.Zone.Ground.WalkStraight(target.Position, beside)))
            _lastHopeAt = Now;
    }

    void GiveUp()
    {
        (_mood, Target, _hadToKeepWounds) = (Mood.GoingHome, null, KeepsWounds);
        _grudges.Clear();
        self.Stop();
        self.BaseSpeed = BattleSpeed * HomewardHaste;
    }

    void GoHome()
    {
        if (self.IsWalking || (self.Row.IsMovable && !self.Ai.CanMove()))
            return;
        if (self.Position.Distance2D(_post) < 1 || !self.WalkTo(_post))
            Calm();
    }

    void Calm()
    {
        _mood = Mood.AtPeace;
        _eventUses.Clear();
        foreach (var effect in self.Ai.GetStatusEffectList().ToArray())
        {
            if (effect.timeDuration >= 0)
                StatusEffects.Remove(self, effect.statusEffectId);
        }
        self.BaseSpeed = self.Row.Ai!.fieldSpeed * Tenths;
        if (!_hadToKeepWounds && !KeepsWounds)
            self.Ai.SetCurrentHP(self.Record.maxHP);
        _hadToKeepWounds = false;
        self.State = eCharacterState.Alive;
    }
}
