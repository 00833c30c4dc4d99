using System.Numerics;
using Engine;

namespace VYRClient;

// The attack button. Dragging it like a joystick targets an enemy in that direction.
public partial class WidgetHudBtn
{
    const string MarkerPath = "ResourceTemp/Ingame/FX_Targeting_test/fx_targeting_test";
    const float CounterSeconds = 10;

    public bool enableJPad = true;
    public float joystickSensibility;

    /// <summary>The larger this factor, the less an enemy's distance matters when the joystick selects a target.</summary>
    public float JPadFactor = 2;

    /// <summary><c>JPadSensibility</c>: length of the drag that starts aiming, in joystick radii. <c>JPadSelectRange</c>: maximum target distance, in metres.</summary>
    public float JPadSensibility = 1, JPadSelectRange = 30;

    readonly ZCCRef _selTargetZCCRef = new(), _attacker = new();
    UIJoystickObject? joystickBase;
    /// <summary>The marker at the enemy that the joystick aims at.</summary>
    SceneObject? bTemporaryTarget;
    Coroutine? _counterTimeout;
    /// <summary>Distance that the joystick has moved since its direction was last read, in canvas units.</summary>
    float mOffsetDelta;
    /// <summary>Distance of the finger from the joystick's centre; 1 at the rim.</summary>
    float padDist;
    bool radiusOut;
    int _lastHitZid;

    public void RefreshAttackBtn()
    {
        if (ZonePlayer.OwnCharacter is { } own)
            SetSprite("btn_attack", CharacterUtil.ClassSprite("hud_btn_atk_", own.GetCharacterAi().characterClass));
    }

    /// <summary>Shows the counterattack button for <see cref="CounterSeconds"/> after another player has attacked.</summary>
    public void RefreshCounterBtn(int zid)
    {
        if (!ZonePlayer.IsInstall)
            return;
        CountBtnOff(); // hides the counterattack button, and forgets the previous attacker
        var attacker = ZoneManager.Instance.FindCharacterByZid(zid);
        if (ZonePlayer.OwnCharacter == null || attacker == null || !ZonePlayer.Instance.IsAttackable(attacker))
            return;
        SetVisible("obj_counter", true);
        _lastHitZid = zid;
        _attacker.Set(attacker);
        attacker.AliveEvent += CounterAliveEvent;
        _counterTimeout = Later(CounterSeconds, CountBtnOff);
    }

    /// <summary>Hides the counterattack button, and forgets the attacker.</summary>
    public void CountBtnOff()
    {
        ForgetAttacker();
        SetVisible("obj_counter", false);
    }

    /// <summary>Whether the attack button can aim at a character.</summary>
    public static bool CanSelectable([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] ZoneCharacterControl? zcc)
    {
        var own = ZonePlayer.OwnCharacter;
        if (zcc == null || own == null || zcc == own || !zcc.Object.ActiveInHierarchy)
            return false;
        var ai = zcc.GetCharacterAi();
        if (ai.GetCharacterStatData() is null || !ai.IsAlive())
            return false;
        var isOutlaw = ai.IsChao() || ai.IsPurple();
        if (ai.IsMonster() || isOutlaw)
            return true;
        return ManorManager.instance.IsBattleEnterTimeCurrentZone() && ai.guildId != own.GetCharacterAi().guildId;
    }

    static Vector3 JoystickToWorldPos(Vector3 stick)
    {
        var direction = ZoneCameraMain.Instance.Transform.TransformDirection(stick) with { Y = 0 };
        return direction == Vector3.Zero ? direction : Vector3.Normalize(direction);
    }

    void InitJPad() => TryGetUIEventObject<UIJoystickObject>("btn_attack", out joystickBase);

    /// <summary>Handles the attack button. While <see cref="enableJPad"/> is on, dragging it aims at an enemy.</summary>
    /// <returns>whether the event makes the player attack now</returns>
    bool OnAttackBtnEvent(UIEventType type)
    {
        if (!enableJPad)
            return JPadDisableAction(type); // attacks without aiming
        var isDragged = type is not (UIEventType.Pressed or UIEventType.Release); // all other events of a joystick are drags
        if (isDragged)
        {
            Aim();
            return false;
        }
        var aimed = _selTargetZCCRef.Get();
        ClearAim();
        if (type == UIEventType.Pressed)
            return false;
        if (!CanSelectable(aimed))
            return true;
        // Selects the aimed enemy, without attacking it yet.
        ZonePlayer.Instance.Pick(aimed, isAuto: false, isInteraction: false);
        return false;
    }

    /// <summary>Handles the attack button while <see cref="enableJPad"/> is off. Releasing the button outside its rim cancels the attack.</summary>
    /// <returns>whether the event makes the player attack now</returns>
    bool JPadDisableAction(UIEventType type)
    {
        if (joystickBase == null)
            return type == UIEventType.Click;
        if (type != UIEventType.Release)
        {
            radiusOut = joystickBase.Pull < 1; // inside the rim, despite its name
            return false;
        }
        var wasInsideRim = radiusOut;
        radiusOut = false;
        return wasInsideRim;
    }

    void Aim()
    {
        var own = ZonePlayer.OwnCharacter;
        if (joystickBase == null || own == null)
            return;
        // Starts with a zero direction. FindFoe returns null for it, so that the last target stays.
        var direction = Vector3.Zero;
        mOffsetDelta += joystickBase.OffsetDelta.Length();
        var hasMovedEnough = mOffsetDelta > joystickSensibility;
        if (hasMovedEnough)
        {
            padDist = joystickBase.Pull;
            direction = JoystickToWorldPos(new Vector3(joystickBase.Direction.X, 0, joystickBase.Direction.Y));
            mOffsetDelta = 0;
        }
        var isNearCentre = padDist <= JPadSensibility;
        if (isNearCentre)
        {
            ClearAim();
        }
        else if (FindFoe(own.GetLocomotion().Position, direction) is { } foe)
        {
            _selTargetZCCRef.Set(foe);
            ShowTemporarySelectIcon(true); // creates bTemporaryTarget if it is null
            bTemporaryTarget!.Transform.SetParent(foe.Transform, keepWorld: false);
        }
    }

    /// <summary>Returns the best enemy to aim at in this <paramref name="direction"/>; null if there is none.</summary>
    ZoneCharacterControl? FindFoe(Vector3 from, Vector3 direction)
    {
        ZoneCharacterControl? best = null;
        float bestScore = 0, bestDistance = 0;
        foreach (var zcc in ZoneManager.Instance.ZCCList)
        {
            if (!CanSelectable(zcc))
                continue;
            var offset = zcc.GetLocomotion().Position - from;
            var distance = (offset with { Y = 0 }).Length();
            // Near enemies get a higher weight, up to 1.
            var nearness = MathF.Max(0, 1 - offset.Length() / JPadSelectRange / JPadFactor);
            var score = Vector3.Dot(direction, Vector3.Normalize(offset)) * nearness;
            if (distance <= JPadSelectRange && (score > bestScore || (score == bestScore && distance < bestDistance)))
            {
                best = zcc;
                bestScore = score;
                bestDistance = distance;
            }
        }
        return best;
    }

    void ClearAim()
    {
        _selTargetZCCRef.Reset();
        ShowTemporarySelectIcon(false);
    }

    /// <summary>Shows or hides <see cref="bTemporaryTarget"/>, the marker at the aimed enemy.</summary>
    void ShowTemporarySelectIcon(bool show)
    {
        if (show && bTemporaryTarget == null)
            bTemporaryTarget = Assets.Load<Template>(MarkerPath)!.Instantiate();
        if (bTemporaryTarget == null)
            return;
        bTemporaryTarget.SetActive(show);
        if (!show)
            bTemporaryTarget.Transform.SetParent(null, keepWorld: false); // otherwise the marker would be destroyed with the enemy
    }

    void AttackEffectPlay() =>
        this.Flash(ZonePlayer.OwnCharacter is { } own && own.GetCharacterAi().CanUseRaceDmgBullet() ? "eff_raceDmgBullet" : "eff_attack");

    void CounterEffectPlay() => this.Flash("eff_counter");

    void OnBtnCounter()
    {
        CounterEffectPlay();
        var attacker = ZoneManager.Instance.FindCharacterByZid(_lastHitZid);
        if (attacker == null || !ZonePlayer.Instance.IsAttackable(attacker))
        {
            CountBtnOff(); // hides the counterattack button
            return;
        }
        ZonePlayer.Instance.Pick(attacker, isAuto: false, isInteraction: true);
        ZonePlayer.Instance.ManualNormalAttack();
    }

    void CounterAliveEvent(eAliveEvent aliveEvent)
    {
        if (aliveEvent is eAliveEvent.Dead or eAliveEvent.DisappearClear)
            CountBtnOff();
    }

    void ForgetAttacker()
    {
        HudUtil.Stop(ref _counterTimeout);
        if (_attacker.Get() is { } attacker)
            attacker.AliveEvent -= CounterAliveEvent;
        _attacker.Reset();
        _lastHitZid = 0;
    }
}
