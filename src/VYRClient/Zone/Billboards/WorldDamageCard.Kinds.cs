using System.Globalization;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Appearance and movement of each kind of damage card.
public partial class WorldDamageCard
{
    /// <summary>Easing of a value from Start to End, while the card's age is between From and Until seconds.</summary>
    readonly record struct Stage(float From, float Until, float Start, float End, EaseType Ease)
    {
        public float At(float age) => RemoteController.Ease(Ease)!(Start, End - Start, age - From, Until - From);
    }

    readonly record struct Look(string Font, float Size, Color Color, Color Outline);

    /// <summary>Numbers below this have cached texts, so that showing them allocates no strings.</summary>
    const int KeptNumbers = 10_000;

    /// <summary>Metres from the number of a critical hit to the word above it.</summary>
    const float WordAbove = 0.65f;

    static readonly Look DamageFont = new("bold", 42, new(1, 1, 1), new(0.16f, 0.1f, 0.04f));
    static readonly Look SkillFont = new("bold", 46, new(1, 0.86f, 0.3f), new(0.25f, 0.12f, 0));
    static readonly Look CriticalFont = new("bold", 58, new(1, 0.55f, 0.12f), new(0.28f, 0.04f, 0));
    static readonly Look HealFont = new("bold", 40, new(0.5f, 1, 0.5f), new(0, 0.2f, 0.04f));
    static readonly Look HurtFont = new("bold", 40, new(1, 0.3f, 0.25f), new(0.2f, 0, 0));
    static readonly Look DamageText = new("title", 32, new(0.88f, 0.92f, 1), new(0.06f, 0.08f, 0.14f));

    /// <summary>Scale animation of a damage number after it has popped up.</summary>
    static readonly Stage[] Rebound =
    [
        new(From: 0.1f, Until: 0.15f, Start: 2, End: 0.5f, EaseType.Linear),
        new(From: 0.15f, Until: 0.25f, Start: 0.5f, End: 1, EaseType.EaseOutCubic),
        new(From: 0.25f, Until: 0.8f, Start: 1, End: 0.8f, EaseType.EaseOutCubic),
    ];

    static readonly string[] Numbers = [.. Enumerable.Range(0, KeptNumbers).Select(number => number.ToString(CultureInfo.InvariantCulture))];
    static readonly string?[] Gains = new string?[KeptNumbers];

    float lifeTime, startAlphaTime;
    /// <summary>The card's scale, and its speed along <see cref="moveDir"/> in metres per 1/30 s.</summary>
    Stage swell, drift;
    Vector3 moveDir;

    /// <summary>Shift of the card's starting position along <see cref="moveDir"/>, in metres.</summary>
    float offsetYPos;

    /// <summary>Shift of the card's start in metres. The random part reduces overlaps.</summary>
    Vector3 offsetPos;

    /// <summary>Number of steps of the scale animation <see cref="Rebound"/> that have begun.</summary>
    int scaleCount;

    static string Number(int amount) => (uint)amount < KeptNumbers ? Numbers[amount] : amount.ToString(CultureInfo.InvariantCulture);

    static string Gain(int amount)
    {
        if (amount >= KeptNumbers)
            return "+" + Number(amount);
        return Gains[amount] ??= "+" + Number(amount);
    }

    /// <summary>Sets the values that most kinds of card share. <see cref="SetParam"/> then changes those that differ.</summary>
    void Init(eDamageType type, int damage)
    {
        damageType = type;
        lifeTime = 0.8f;
        startAlphaTime = 0.5f;
        moveDir = Vector3.UnitY;
        offsetYPos = 0;
        offsetPos = Scatter(0.2f);
        scaleCount = 0;
        swell = new Stage(From: 0, Until: 0.1f, Start: 1.2f, End: 1, EaseType.Linear);
        drift = new Stage(From: 0.4f, Until: 0.8f, Start: 0, End: 0.4f, EaseType.EaseInQuad);
        SetText(DamageFont, showDamageText, "UIDamage_Attack", Number(damage));
    }

    void SetParam(int damage, int combo, Vector3 attackerPos)
    {
        // Replaces int.MinValue, because Math.Abs would throw an exception.
        var amount = Math.Abs(Math.Max(damage, -int.MaxValue));
        switch (damageType)
        {
            case eDamageType.Cancel or eDamageType.Miss or eDamageType.Evasion:
                SetMissParam();
                break;
            case eDamageType.Damage:
                // Sets only the animation. Init has already set the text.
                SetDamageParam();
                break;
            case eDamageType.Skill:
                SetSkillDamageParam(damage, combo);
                break;
            // Critical_I always shows a word. Critical shows the number, unless showDamageText is on.
            case eDamageType.Critical or eDamageType.Critical_I:
                SetCriDamageParam(damage, isWord: damageType == eDamageType.Critical_I);
                break;
            case eDamageType.Heal:
                SetHealParam(amount);
                break;
            case eDamageType.Status:
                SetStatusParam((eStatusDamageType)damage);
                break;
            case eDamageType.HurtDamage:
                SetHurtDamageParam(amount, attackerPos);
                break;
        }
    }

    void SetMissParam()
    {
        SetText(DamageText, isWord: true, "UIDamage_Miss", number: "");
        lifeTime = 0.5f;
        startAlphaTime = 0.4f;
        moveDir = -Vector3.UnitY;
        swell = swell with { Start = 0.1f };
        // Until is later than lifeTime, so the card disappears while it still moves.
        drift = new Stage(From: 0.4f, Until: 0.6f, Start: 0, End: 0.2f, EaseType.Linear);
    }

    void SetDamageParam()
    {
        swell = new Stage(From: 0, Until: 0.1f, Start: 1, End: 2, EaseType.EaseOutCubic);
        drift = new Stage(From: 0.3f, Until: 0.8f, Start: 0, End: 0.4f, EaseType.EaseOutCubic);
    }

    void SetSkillDamageParam(int damage, int combo)
    {
        SetText(SkillFont, showDamageText, "UIDamage_Skill", Number(damage));
        swell = swell with { Start = 1.2f + combo * 0.1f, End = 1 + combo * 0.1f };
        offsetYPos = combo * 0.8f;
    }

    /// <summary>Sets up a critical hit's number, or the word above it.</summary>
    /// <param name="isWord">true to show the word, false to show the damage; with <see cref="showDamageText"/>, both show the word</param>
    void SetCriDamageParam(int damage, bool isWord)
    {
        SetText(CriticalFont, showDamageText || isWord, "UIDamage_Critical", Number(damage));
        swell = swell with { Start = swell.Start * 1.4f, End = swell.End * 1.2f };
        offsetYPos = isWord ? WordAbove : 0;
    }

    void SetHealParam(int amount) => SetText(HealFont, showDamageText, "UIDamage_Heal", Gain(amount));

    void SetStatusParam(eStatusDamageType status) => textField.Text = status.ToString();

    void SetHurtDamageParam(int amount, Vector3 attackerPos)
    {
        SetText(HurtFont, showDamageText, "UIDamage_Attack", Number(amount));
        lifeTime = 0.6f;
        startAlphaTime = 0.4f;
        moveDir = DirectionToSideOf(attackerPos);
        drift = new Stage(From: 0.4f, Until: 0.6f, Start: 0, End: 0.15f, EaseType.Linear);
        offsetPos = moveDir * 0.3f + Scatter(0.3f);
    }

    /// <summary>Sets the text and its style. Words use the font of <see cref="DamageText"/>, but the colours of <paramref name="look"/>.</summary>
    void SetText(Look look, bool isWord, string wordKey, string number)
    {
        var letters = isWord ? DamageText : look;
        textField.Text = isWord ? Localization.Get(wordKey)! : number;
        textField.Font = UISkin.Font(letters.Font);
        textField.FontSize = letters.Size;
        textField.Color = look.Color;
        textField.OutlineColor = look.Outline;
    }

    /// <summary>Starts the next step of the scale animation <see cref="Rebound"/>. False if there is none.</summary>
    bool ResetScaleDamageParam()
    {
        var rebounds = damageType is eDamageType.Damage or eDamageType.Skill or eDamageType.Critical;
        if (!rebounds || scaleCount == Rebound.Length)
            return false;
        swell = Rebound[scaleCount];
        scaleCount++;
        return true;
    }

    float ScaleAt(float age)
    {
        var hasNext = true;
        // Finds the stage that the card has reached at this age.
        while (hasNext && age > swell.Until)
            hasNext = ResetScaleDamageParam(); // starts the next stage
        return swell.At(age);
    }

    /// <summary>Returns the horizontal direction to the point's half of the screen.</summary>
    static Vector3 DirectionToSideOf(Vector3 point)
    {
        if (Camera.Main is not { } camera)
            return Vector3.Zero;
        var isOnRight = camera.WorldToViewport(point).X > 0.5f;
        return isOnRight ? Vector3.UnitX : -Vector3.UnitX;
    }

    static Vector3 Scatter(float radius)
    {
        var random = ThreadSafeRandom.Instance;
        Vector3 point;
        do
            point = new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle()) * 2 - Vector3.One;
        while (point.LengthSquared() > 1);
        return point * radius;
    }
}
