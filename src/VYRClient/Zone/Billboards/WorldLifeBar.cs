using Engine;

namespace VYRClient;

/// <summary>The HP bar below a name.</summary>
public class WorldLifeBar : WorldBillBoardCard
{
    Sprite hpbarFront = null!;

    /// <summary>Filled part of the bar, 0 to 1.</summary>
    public float Fill => hpbarFront.FillAmount;

    /// <summary>Whether the bar is visible. It stays attached to its billboard while hidden.</summary>
    public bool IsSeen
    {
        get => canvas != null && canvas.Alpha > 0;
        set
        {
            if (canvas != null)
                canvas.Alpha = value ? 1 : 0;
        }
    }

    public static void CreateWorldLifeBarPool() => CreatePool<WorldLifeBar>(3, "ui/namecard/worldlifebar");

    public void RefreshHP(int curHP, int maxHP)
    {
        if (Object.ActiveInHierarchy)
            RefreshHPImmediatly(curHP, maxHP);
    }

    public void RefreshHPImmediatly(int curHP, int maxHP) => hpbarFront.FillAmount = maxHP > 0 ? (float)curHP / maxHP : 0;

    /// <summary>Colours the bar: green for the own character, red for all others.</summary>
    public void SetOwn(bool isOwn) => hpbarFront.SpriteName = isOwn ? "bar_green" : "bar_hp";

    protected override void Init() => IsSeen = true;

    protected override void SetupEvents() => hpbarFront = Child<Sprite>("hpbar_front");
}
