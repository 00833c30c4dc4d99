using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Fills the UI elements that the pet windows and popups share.</summary>
static class PetUI
{
    public static PetPreview MakePetPreview(this UIBase ui)
    {
        var preview = ui.GetUIEventObject("obj_3dmodel")!.Object.GetOrAddComponent<PetPreview>();
        preview.spin = ui.GetUIEventObject<UISpinWithMouse>("obj_spin");
        return preview;
    }

    public static void SetPetName(this UIBase ui, string key, PetData pet)
    {
        ui.SetLabelColor(key, Localization.Get(pet.name)!, UIAssist.HexToColor(ItemUtil.GetItemGradeColorToHex(pet.petRank, includeBorder: false)));
    }

    /// <summary>Shows the frame texture of a grade, if the grade has one.</summary>
    public static void SetGradeFrame(this UIBase ui, string key, string frame)
    {
        ui.SetVisible(key, frame.Length > 0);
        if (frame.Length > 0)
            ui.SetTexture(key, HudUtil.PathOf(UIName.PATH_COMMON, frame));
    }
}
