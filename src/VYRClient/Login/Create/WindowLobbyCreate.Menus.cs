using Engine;

namespace VYRClient;

// The menus for a race's selection, introduction and details. At most one of them is shown.
public partial class WindowLobbyCreate
{
    const int HairColors = 5;

    /// <summary>Keys of the races' panels, in the order of <see cref="eLobbyCharacterId"/>. <see cref="Skills"/> has the same order.</summary>
    static readonly string[] Panels = ["menu_create_character_detail_warrior", "menu_create_character_detail_assasin", "menu_create_character_detail_archer",
        "menu_create_character_detail_sorcerer"];
    static readonly string[] Skills = ["obj_skill_tap_warrior", "obj_skill_tap_assassin", "obj_skill_tap_archer", "obj_skill_tap_sorceress"];

    public void ShowMenuCreateChracterSelect(bool bShow)
    {
        if (bShow)
        {
            // Hides the other menus.
            ShowMenuCreateDetailIntro(eLobbyCharacterId.None, introTime: 0);
            ShowMenuCreateDetail(eLobbyCharacterId.None);
        }
        Show("menu_create_character_select", bShow);
    }

    /// <param name="introTime">seconds for which the buttons are disabled</param>
    public void ShowMenuCreateDetailIntro(eLobbyCharacterId characterId, float introTime)
    {
        if (characterId != eLobbyCharacterId.None)
        {
            // Hides the other menus.
            ShowMenuCreateChracterSelect(bShow: false);
            ShowMenuCreateDetail(eLobbyCharacterId.None);
        }
        Show("menu_create_character_detail_intro", characterId != eLobbyCharacterId.None);
        if (introTime != 0)
            ForbidButtonInTime(introTime, withMenu: true);
    }

    public void ShowMenuCreateDetail(eLobbyCharacterId characterId)
    {
        var isRace = characterId != eLobbyCharacterId.None;
        if (isRace)
        {
            ShowMenuCreateChracterSelect(bShow: false);
            ShowMenuCreateDetailIntro(eLobbyCharacterId.None, introTime: 0);
        }
        Show("popup_create_input_box", false);
        // Selects the default hair and armour before obj_spin is hidden, because selecting an armour shows obj_spin.
        foreach (var key in (ReadOnlySpan<string>)["btn_hair1", "btn_hair_color1", "btn_armor0"])
        {
            if (GetUIEventObject<Toggle>(key) is { } toggle)
                toggle.Value = true;
        }
        Show("obj_spin", isRace);
        for (var i = 0; i < Panels.Length; i++)
        {
            Show(Panels[i], i == (int)characterId - 1);
            Show(Skills[i], i == (int)characterId - 1);
        }
        Show("menu_create_character_detail", isRace);
    }

    /// <summary>Shows a frame around the card of the given race, and hides the other frames.</summary>
    public void ShowCreateChracter(eLobbyCharacterId characterId)
    {
        for (var race = eLobbyCharacterId.Rivaduve; race <= eLobbyCharacterId.Last; race++)
            Show($"spr_race{(int)race}_chosen", race == characterId);
    }

    /// <summary>Shows the colours of a hair style.</summary>
    public void InitHairColorSet(int characterId, int hairId)
    {
        for (var color = 1; color <= HairColors; color++)
        {
            if (GetUIEventObject<Sprite>("spr_hair_color" + color) is { } swatch)
                swatch.Color = HairModelBase.LoaderHairData.GetLobbyColor(characterId, hairId, color).ToEngine();
        }
    }
}
