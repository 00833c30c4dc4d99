/*
 * Shows one character of the account with its server, as a card whose named sprites and labels are
 * filled from two records. SetData keeps both records and paints them, Refresh paints the kept
 * ones again, and OnInit blanks the parts that depend on data. The state's text and icon come from
 * CardServerSelect.StateOf, so a change there also alters this card.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>List entry for a character of the account, with the character's server.</summary>
public class CardHoldingChar : UICard
{
    /// <summary>
    /// Channels run from 0 to 1, so 248 becomes about 0.973 and 222 about 0.871.
    /// </summary>
    public Color colorDefault = new(1, 248 / 255f, 222 / 255f);
    public Color colorMaintenanceOrNew = new(1, 0, 0);

    /// <summary>
    /// Starts as an empty record so that the getters work before SetData; the character stays null
    /// until then, which Refresh checks.
    /// </summary>
    ServerGroupInfo _server = new();
    CharacterNameInfo? _character;

    public int GetServerId() => _server.id;
    public string GetServerName() => _server.name ?? "";
    public eServerCustomConfig GetServerCustomConfig() => _server.customConfig;

    public static CardHoldingChar? CreateCard(SceneObject parent) => CardGrid.Create<CardHoldingChar>(parent);

    /// <param name="classType">not used, because the character's table row has the class</param>
    public void SetData(ServerGroupInfo info, CharacterNameInfo nameInfo, int classType = 0)
    {
        _server = info;
        _character = nameInfo;
        var (key, icon, isRed) = CardServerSelect.StateOf(info.serverCondition);
        SetSprite("spr_icon", icon);
        // The mask follows the server's state alone, while the icon and text above follow its
        // condition.
        SetVisible("obj_disable", info.state != eServerState.Open);
        SetLabelColor("lbl_state", key, isRed ? colorMaintenanceOrNew : colorDefault, localize: true);
        SetLabel("lbl_charname", nameInfo.charName);
        SetLabel("lbl_servername", GetServerName());
        // For a class without a look, the class sprite and label keep what they showed before.
        if (ClassLook(CharacterUtil.GetCharacterClassType(nameInfo.characterId)) is not { } look)
            return;
        SetSprite("spr_class", look.Sprite);
        SetLabel("lbl_class", look.Key, localize: true);
    }

    public void ShowSelectMask(bool show) => SetVisible("obj_select", show);

    protected override void OnInit()
    {
        SetVisible("obj_disable", false);
        ShowSelectMask(false);
        SetLabel("lbl_class", "");
    }

    public override void Refresh()
    {
        if (_character is not null)
            SetData(_server, _character);
    }

    /// <summary>
    /// Sprite and key can't be derived from each other: Magic pairs a sorcerer icon with
    /// Class_Magician.
    /// </summary>
    static (string Sprite, string Key)? ClassLook(eCharacterClassType type) => type switch
    {
        eCharacterClassType.Melee => ("Icon_class_warrior", "Class_Warrior"),
        eCharacterClassType.Sword => ("Icon_class_assassin", "Class_Assassin"),
        eCharacterClassType.Range => ("Icon_class_archer", "Class_Archer"),
        eCharacterClassType.Magic => ("Icon_class_sorcerer", "Class_Magician"),
        eCharacterClassType.AwakenMelee => ("Icon_class_awaken_warrior", "Class_Awaken_Warrior"),
        eCharacterClassType.AwakenSword => ("Icon_class_awaken_assassin", "Class_Awaken_Assassin"),
        eCharacterClassType.AwakenRange => ("Icon_class_awaken_archer", "Class_Awaken_Archer"),
        eCharacterClassType.AwakenMagic => ("Icon_class_awaken_sorcerer", "Class_Awaken_Magician"),
        _ => null,
    };
}
