/*
 * Draws one status effect as an icon inside a buff or debuff frame. Setting userStatusEffect looks
 * up the table row and the icon, and ShowEffect then picks the frame from that row. CollectShown
 * is separate from any card: it filters a character's effects for lists that display them.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The icon of a status effect, with the frame of a buff or a debuff.</summary>
public class CardBuff : UICard
{
    public StatusEffect? statusEffectData { get; private set; }

    public CharStatusEffect? userStatusEffect
    {
        get;
        set
        {
            field = value;
            // Must be set before the icon is chosen, because the icon's path comes from this row.
            // A null effect or an unknown id leaves no row and hides the icon.
            statusEffectData = value is null ? null : DataManager.Instance.GetStatusEffect(value.statusEffectId);
            var hasIcon = !string.IsNullOrEmpty(statusEffectData?.icon);
            SetVisible("tex_icon", hasIcon);
            if (hasIcon)
                SetTexture("tex_icon", HudUtil.PathOf(UIName.PATH_SKILL, statusEffectData!.icon));
        }
    }

    public static CardBuff CreateBuffCard(SceneObject parent) => CardGrid.Show<CardBuff>(parent);

    /// <summary>Collects a character's status effects, except hidden ones.</summary>
    public static void CollectShown(CharacterAi ai, List<CharStatusEffect> into)
    {
        into.Clear();
        foreach (var effect in ai.MakeCharStatusEffectList())
        {
            var row = DataManager.Instance.GetStatusEffect(effect.statusEffectId);
            // An effect whose id has no row counts as shown; only a row with iconUse 0 or without
            // an icon name hides it.
            var isHidden = row is not null && (row.iconUse == 0 || string.IsNullOrEmpty(row.icon));
            if (!isHidden)
                into.Add(effect);
        }
    }

    public void ShowEffect(CharStatusEffect effect)
    {
        userStatusEffect = effect;
        // Without a row this is false, so an unknown effect gets the buff frame.
        var isDebuff = statusEffectData is { isBuff: false };
        SetBuff(!isDebuff);
    }

    public void SetBuff(bool isBuff)
    {
        SetVisible("obj_buffinfo", isBuff);
        SetVisible("obj_debuffinfo", !isBuff);
    }

    protected override void OnInit()
    {
        userStatusEffect = null;
        SetVisible("obj_buffinfo", false);
        SetVisible("obj_debuffinfo", false);
    }
}
