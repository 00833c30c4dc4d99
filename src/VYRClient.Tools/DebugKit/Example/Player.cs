/*
 * Runs the player in fixed steps: each one bobs the body, tints the shadow and advances the attack
 * timer, which releases a fireball when it passes the delay. OnWake registers the watches and the
 * commands that change this delay. The body and shadow must be assigned before the first step.
 */
using System.Numerics;
using Engine;
using VYRClient;

namespace Dowlit;

/// <summary>The example game's player, which bobs up and down over its shadow and shoots upwards.</summary>
public class Player : Component, IFixedStep
{
    const float HighestBob = 7, BobStep = 0.2f, ShadowStep = 0.01f, DelayStep = 0.1f;

    public Transform body = null!;
    public ExamplePicture shadow = null!;

    Color _shadowTintColor = new(0.5f, 0.5f, 0.5f, 0);
    bool _isBodyMoveUpside = true;
    float _shadowDelta = ShadowStep, _attackDelay = 0.6f, _currentAttackDelay, _damage = 1;

    /// <summary>
    /// Math.Max stops at 0.1: five calls bring the initial 0.6 down to about 0.1, and further ones
    /// leave it there.
    /// </summary>
    [PublicAPI] public void IncreaseAttackSpeed() => _attackDelay = Math.Max(DelayStep, _attackDelay - DelayStep);
    [PublicAPI] public void DecreaseAttackSpeed() => _attackDelay += DelayStep;

    void IFixedStep.FixedStep()
    {
        Bob();
        _currentAttackDelay += RigidBody.StepSeconds;
        if (_currentAttackDelay <= _attackDelay)
            return;
        _currentAttackDelay = 0;
        // The fireball's template is called FileBall.
        var ball = ExampleScenes.Load("FileBall").Instantiate().GetComponent<FireBall>()!;
        ball.Transform.Position = Transform.Position with { Z = -1 }; // behind the player
        ball.Damage = _damage;
    }

    protected override void OnWake()
    {
        // WatchContinue shows one member, WatchInstance the whole object.
        Debug.WatchContinue(nameof(Transform.LocalPosition), Transform, nameof(Player));
        Debug.WatchInstance(this);
        Debug.AddCommand(nameof(IncreaseAttackSpeed), this);
        Debug.AddCommand(nameof(DecreaseAttackSpeed), this);
    }

    void Bob()
    {
        // Tests the direction as well as the height, so that the body turns once even if it is
        // still beyond the limit in the next step.
        if (_isBodyMoveUpside && body.LocalPosition.Y > HighestBob)
        {
            _isBodyMoveUpside = false;
            _shadowDelta = ShadowStep;
            // Prevents the alpha from drifting over many cycles.
            _shadowTintColor = new Color(1, 0.5f, 0.5f, 0.3f);
        }
        else if (!_isBodyMoveUpside && body.LocalPosition.Y < 0)
        {
            _isBodyMoveUpside = true;
            _shadowDelta = -ShadowStep;
        }
        // The way of 7 units takes about 35 steps of 0.2, in which the alpha changes by about
        // 0.35. After the first turn at the top it grows from 0.3 as the body sinks and shrinks as
        // it rises.
        body.LocalPosition += Vector3.UnitY * (_isBodyMoveUpside ? BobStep : -BobStep);
        _shadowTintColor = _shadowTintColor.WithAlpha(_shadowTintColor.A + _shadowDelta);
        shadow.Material.Properties.Set(Material.TintColor, _shadowTintColor);
    }
}
