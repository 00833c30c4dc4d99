using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the name and icon of a chat shortcut, such as an emoji.</summary>
public class ShortcutCard : UICard
{
    MacroData? macroData;

    public MacroData? ShortcutData => macroData;

    [PublicAPI] public void SetMacroData(MacroData? macro) => macroData = macro;

    public override void Refresh()
    {
        if (!Object.ActiveInHierarchy || macroData is null)
            return;
        SetLabel("lbl_name", macroData.name, localize: true);
        SetTexture("tex_icon", HudUtil.PathOf(UIName.PATH_EMOJI, macroData.icon));
    }
}
