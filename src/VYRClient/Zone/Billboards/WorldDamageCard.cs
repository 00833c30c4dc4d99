using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows a number or a word above a character that is hit or healed.</summary>
public partial class WorldDamageCard : WorldBillBoardCard, IEachFrame
{
    public enum eDamageType : byte { Normal, Cancel, Miss, Block, Evasion, Damage, Skill, Critical, Critical_I, Heal, Status, HurtDamage, __MAX__ }
    public enum eStatusDamageType { Critical, Freezing, KnockBack, KnockDown, Hold, Stun }

    /// <summary>Factor that converts the speeds in <see cref="drift"/> from metres per frame to metres per second.</summary>
    const float FramesPerSecond = 30;

    /// <summary>Minimum pixels between the top of the screen and new cards of uncommon monsters, such as bosses.</summary>
    const float TopMargin = 150;

    const float ClipFractionBeforeFade = 0.6f;

    /// <summary>Whether cards show words, such as "Hit" or "Critical", instead of numbers.</summary>
    public static bool showDamageText;

    public static bool showPartyDamage, myDamageOnly = true;

    Label textField = null!;

    /// <summary>Plays the clip that is named after the card's <see cref="damageType"/>; null without clips.</summary>
    ClipPlayer? cardAnimation;

    Action<WorldDamageCard>? _endCallback;
    bool updateEndCalled = true, _playsClip;
    float _age;

    /// <summary>Position relative to the billboard, in metres along its axes.</summary>
    Vector3 _offset;

    public eDamageType damageType { get; private set; }
    public string Text => textField.Text;

    public static void CreateWorldDamageCardPool() => CreatePool<WorldDamageCard>(10, "ui/world/WorldDamageCard");
    public static void ClearWorldDamageCardPool() => ResourceManager.ClearTypePool<WorldDamageCard>();

    /// <summary>Whether the options show damage between these two characters.</summary>
    public static bool CheckShowScope(ZoneCharacterControl? attacker, ZoneCharacterControl target) =>
        attacker != null && (IsOfInterest(attacker) || IsOfInterest(target));

    /// <summary>Whether the hit is damage over time, and the options show damage to this target.</summary>
    public static bool CheckShowDotScope(eActionResultType hitType, ZoneCharacterControl target) => hitType == eActionResultType.DOT && IsOfInterest(target);

    /// <summary>Takes a card from the pool, and sets its sorting order.</summary>
    public static WorldDamageCard CreateDamageCard(eDamageType type)
    {
        var card = ResourceManager.PopType<WorldDamageCard>();
        card.canvas!.SortingOrder = ResourceManager.CountActiveMemory<WorldDamageCard>() + (int)type;
        return card;
    }

    /// <param name="combo">index of the hit within the attack; later hits of a skill appear larger</param>
    /// <param name="alwaysShow">true to start the card within the screen, even if the character is too tall</param>
    public void ShowDamageCard(eDamageType type, Transform parent, int damage, int combo, Vector3 attackerPos, Action<WorldDamageCard>? endCallback, bool alwaysShow)
    {
        AttachTo(parent, y: 0);
        _endCallback = endCallback;
        _age = 0;
        updateEndCalled = false;
        Init(type, damage);
        SetParam(damage, combo, attackerPos);
        // Moves the card by offsetYPos along moveDir, which is not always up.
        _offset = Vector3.UnitY + moveDir * offsetYPos + offsetPos;
        _playsClip = cardAnimation != null && cardAnimation.Play(type.ToString());
        if (_playsClip)
        {
            _offset = Vector3.Zero;
            lifeTime = cardAnimation!.Current!.Length;
            startAlphaTime = lifeTime * ClipFractionBeforeFade;
        }
        if (alwaysShow)
            KeepOnScreen(parent);
        ApplyPose();
    }

    public void EachFrame()
    {
        if (!updateEndCalled)
            UpdateAniCard();
    }

    /// <summary>Returns the card to the pool.</summary>
    /// <param name="runCallback">whether to run the <c>endCallback</c>; false if the caller itself removes the card from its list</param>
    public void UpdateEnd(bool runCallback)
    {
        if (updateEndCalled)
            return;
        updateEndCalled = true;
        if (cardAnimation != null)
            cardAnimation.Stop();
        if (runCallback)
            _endCallback?.Invoke(this);
        _endCallback = null;
        ResourceManager.PushType(this);
    }

    protected override void SetupEvents()
    {
        textField = Child<Label>("la_text");
        cardAnimation = Child<Transform>("obj_offset").GetComponent<ClipPlayer>();
    }

    // Ends the card at its next update: returning to the pool fails while the parent is being disabled.
    protected override void OnDisabled() => _age = lifeTime;

    static bool IsOfInterest(ZoneCharacterControl who) => (myDamageOnly && who.IsMyPC) || (showPartyDamage && PartyManager.Instance.IsPartyMember(who.charAi.charGuId));

    void UpdateAniCard()
    {
        _age += Clock.SmoothDelta;
        if (_age >= lifeTime)
        {
            UpdateEnd(runCallback: true);
            return;
        }
        if (!_playsClip)
            UpdateCard();
        ApplyPose();
    }

    /// <summary>Moves the card along <see cref="moveDir"/>. Runs only if no animation clip moves it.</summary>
    void UpdateCard()
    {
        if (_age >= drift.From && _age <= drift.Until)
            _offset += moveDir * (drift.At(_age) * Clock.SmoothDelta * FramesPerSecond);
    }

    void ApplyPose()
    {
        var unit = Transform.Parent!.WorldScale.X;
        Transform.SetLocal(unit > 0 ? _offset / unit : Vector3.Zero, Quaternion.Identity, new Vector3(_playsClip ? 1 : ScaleAt(_age)));
        canvas!.Alpha = (lifeTime - _age) / (lifeTime - startAlphaTime);
    }

    void KeepOnScreen(Transform parent)
    {
        var camera = Camera.Main;
        if (camera == null)
            return;
        var start = parent.Position + parent.Up * _offset.Y;
        var onScreen = camera.WorldToScreen(start);
        if (onScreen.Z > 0 && onScreen.Y > Screen.Height - TopMargin)
            _offset.Y -= Vector3.Distance(start, camera.ScreenToWorld(onScreen with { Y = Screen.Height - TopMargin }));
    }
}
