using System.Globalization;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>How each kind of card looks and moves.</summary>
public partial class WorldDamageCard
{
    /// <summary>A value that goes from one number to another between two moments of a card's life.</summary>
    readonly record struct Stage(float From, float Until, float Start, float End, EaseType Ease)
    {
        public float At(float age) => RemoteController.Ease(Ease)!(Start, End - Start, age - From, Until - From);
    }

    readonly record struct Look(string Font, float Size, Color Color, Color Outline);

    /// <summary>Numbers up to here have their texts made once, so that a fight leaves no garbage.</summary>
    const int KeptNumbers = 10_000;

    static readonly Look DamageFont = new("bold", 42, new(1, 1, 1), new(0.16f, 0.1f, 0.04f));
    static readonly Look SkillFont = new("bold", 46, new(1, 0.86f, 0.3f), new(0.25f, 0.12f, 0));
    static readonly Look CriticalFont = new("bold", 58, new(1, 0.55f, 0.12f), new(0.28f, 0.04f, 0));
    static readonly Look HealFont = new("bold", 40, new(0.5f, 1, 0.5f), new(0, 0.2f, 0.04f));
    static readonly Look HurtFont = new("bold", 40, new(1, 0.3f, 0.25f), new(0.2f, 0, 0));
    static readonly Look DamageText = new("title", 32, new(0.88f, 0.92f, 1), new(0.06f, 0.08f, 0.14f));

    /// <summary>What follows the first swelling of a blow: it snaps small, springs back and shrinks away.</summary>
    static readonly Stage[] Rebound =
        [new(0.1f, 0.15f, 2, 0.5f, EaseType.Linear), new(0.15f, 0.25f, 0.5f, 1, EaseType.EaseOutCubic), new(0.25f, 0.8f, 1, 0.8f, EaseType.EaseOutCubic)];

    static readonly string[] Numbers = [.. Enumerable.Range(0, KeptNumbers).Select(number => number.ToString(CultureInfo.InvariantCulture))];
    static readonly string?[] Gains = new string?[KeptNumbers];

    float lifeTime, startAlphaTime;
    Stage swell, drift;
    Vector3 moveDir;

    static string Number(int amount) => (uint)amount < KeptNumbers ? Numbers[amount] : amount.ToString(CultureInfo.InvariantCulture);
    static string Gain(int amount) => amount < KeptNumbers ? Gains[amount] ??= "+" + Number(amount) : "+" + Number(amount);

    void SetText(int damage)
    {
        int size = Math.Abs(Math.Max(damage, -int.MaxValue));
        var (look, word) = damageType switch
        {
            eDamageType.Cancel or eDamageType.Miss or eDamageType.Evasion => (DamageText, "UIDamage_Miss"),
            eDamageType.Skill => (SkillFont, "UIDamage_Skill"),
            eDamageType.Critical or eDamageType.Critical_I => (CriticalFont, "UIDamage_Critical"),
            eDamageType.Heal => (HealFont, "UIDamage_Heal"),
            eDamageType.HurtDamage => (HurtFont, "UIDamage_Attack"),
            _ => (DamageFont, "UIDamage_Attack"),
        };
        bool isWord = showDamageText || look == DamageText || damageType == eDamageType.Critical_I;
        textField.Text = damageType switch
        {
            eDamageType.Status => ((eStatusDamageType)damage).ToString(),
            _ when isWord => Localization.Get(word)!,
            eDamageType.Heal => Gain(size),
            eDamageType.HurtDamage => Number(size),
            _ => Number(damage),
        };
        // Words keep the colour of their kind.
        var letters = isWord ? DamageText : look;
        textField.Font = UISkin.Font(letters.Font);
        textField.FontSize = letters.Size;
        (textField.Color, textField.OutlineColor) = (look.Color, look.Outline);
    }

    void SetMotion(int combo, Vector3 attackerPos)
    {
        (lifeTime, startAlphaTime, moveDir) = (0.8f, 0.5f, Vector3.UnitY);
        swell = new Stage(0, 0.1f, 1.2f, 1, EaseType.Linear);
        drift = new Stage(0.4f, 0.8f, 0, 0.4f, EaseType.EaseInQuad);
        _offset = Vector3.UnitY + Scatter(0.2f);
        switch (damageType)
        {
            case eDamageType.Cancel or eDamageType.Miss or eDamageType.Evasion:
                (lifeTime, startAlphaTime, moveDir) = (0.5f, 0.4f, -Vector3.UnitY);
                swell = swell with { Start = 0.1f };
                drift = new Stage(0.4f, 0.6f, 0, 0.2f, EaseType.Linear);
                break;
            case eDamageType.Damage:
                swell = new Stage(0, 0.1f, 1, 2, EaseType.EaseOutCubic);
                drift = new Stage(0.3f, 0.8f, 0, 0.4f, EaseType.EaseOutCubic);
                break;
            case eDamageType.Skill:
                swell = swell with { Start = 1.2f + combo * 0.1f, End = 1 + combo * 0.1f };
                _offset.Y += combo * 0.8f;
                break;
            case eDamageType.Critical:
                swell = swell with { Start = 1.68f, End = 1.2f };
                break;
            case eDamageType.Critical_I:
                // The word stands over its number.
                swell = swell with { Start = 1.68f, End = 1.2f };
                _offset.Y += 0.65f;
                break;
            case eDamageType.HurtDamage:
                (lifeTime, startAlphaTime, moveDir) = (0.6f, 0.4f, SideOf(attackerPos));
                drift = new Stage(0.4f, 0.6f, 0, 0.15f, EaseType.Linear);
                _offset = Vector3.UnitY + moveDir * 0.3f + Scatter(0.3f);
                break;
        }
    }

    float ScaleAt(float age)
    {
        var stage = swell;
        if (damageType is eDamageType.Damage or eDamageType.Skill or eDamageType.Critical)
        {
            for (int next = 0; next < Rebound.Length && age > stage.Until; next++)
                stage = Rebound[next];
        }
        return stage.At(age);
    }

    static Vector3 SideOf(Vector3 point) =>
        Camera.Main is { } camera && camera != null ? camera.WorldToViewport(point).X > 0.5f ? Vector3.UnitX : -Vector3.UnitX : Vector3.Zero;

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
