/*
 * Defines the keys, view states, callback type and player's choices that the other code of the
 * character creation scene works with. The numbers of the keys carry meaning: a group's None key
 * and a race together select an object, and the groups for the four skills lie a fixed step apart.
 * Renumbering or reordering keys therefore breaks lookups that compute a key instead of naming it.
 */
using VYRShareLib;

namespace VYRClient;

public partial class LobbyManagerCreate
{
    /// <summary>Keys of the scene's objects. Race keys follow their group's None key.</summary>
    public enum eObjectKey
    {
        none = 0,
        UIEventObjectKey = 1,
        Effect_Character = 2,
        AnimationEnableTrigger = 3,
        AnimationDisableTrigger = 4,
        CreateDetailCamera = 9,
        CreateSelectCamera = 10,
        MyCharacterSelectCamera = 11,
        CreateSelectCameraCover = 12,
        CreateRoot = 100,
        CreateSelectRoot = 101,
        /// <summary>
        /// The races keep the same order in each group, warrior, assassin, archer, sorcerer, which
        /// is also the order of resourceNames.
        /// </summary>
        CreateSelectNone = 102,
        CreateSelectWarrior = 103,
        CreateSelectAssassin = 104,
        CreateSelectArcher = 105,
        CreateSelectSorcerer = 106,
        CreateSelectEnd = 107,
        CreateDetailRoot = 200,
        CreateDetailNoneRoot = 201,
        CreateDetailWarriorRoot = 202,
        CreateDetailAssassinRoot = 203,
        CreateDetailArcherRoot = 204,
        CreateDetailSorcererRoot = 205,
        CreateDetailRootEnd = 206,
        DetailIntroNoneScript = 210,
        DetailIntroWarriorScript = 211,
        DetailIntroAssassinScript = 212,
        DetailIntroArcherScript = 213,
        DetailIntroSorcererScript = 214,
        DetailIntroScriptEnd = 215,
        DetailNoneScript = 220,
        DetailWarriorScript = 221,
        DetailAssassinScript = 222,
        DetailArcherScript = 223,
        DetailSorcererScript = 224,
        DetailScriptEnd = 225,
        SkillField = 1000,
        NoneSkillRoot = 1011,
        WarriorSkillRoot = 1012,
        AssassinSkillRoot = 1013,
        ArcherSkillRoot = 1014,
        SorceressSkillRoot = 1015,
        EndSkillRoot = 1016,
        /// <summary>
        /// SkillObject reaches the later skill groups by adding 10 per skill: for skill 3, 1021 +
        /// 10 * 2 gives 1041, which is NoneSkill3. A fifth skill would also need SkillCount raised.
        /// </summary>
        NoneSkill1 = 1021,
        WarriorSkill1 = 1022,
        AssassinSkill1 = 1023,
        ArcherSkill1 = 1024,
        SorceressSkill1 = 1025,
        EndSkill1 = 1026,
        NoneSkill2 = 1031,
        WarriorSkill2 = 1032,
        AssassinSkill2 = 1033,
        ArcherSkill2 = 1034,
        SorceressSkill2 = 1035,
        EndSkill2 = 1036,
        NoneSkill3 = 1041,
        WarriorSkill3 = 1042,
        AssassinSkill3 = 1043,
        ArcherSkill3 = 1044,
        SorceressSkill3 = 1045,
        EndSkill3 = 1046,
        NoneSkill4 = 1051,
        WarriorSkill4 = 1052,
        AssassinSkill4 = 1053,
        ArcherSkill4 = 1054,
        SorceressSkill4 = 1055,
        EndSkill4 = 1056,
        FadeOutPlane = 10001,
    }

    public enum eStateCreate { none, menuSelect, intro, detail, skill }

    /// <summary>Shows the next view, usually while the screen is black.</summary>
    public delegate void FuntionInSideFadeOut(eLobbyCharacterId characterId);

    /// <summary>
    /// Hashes a key to its own number, so equal keys get equal hashes, as a dictionary requires.
    /// </summary>
    public sealed class ObjectKeyComparer : IEqualityComparer<eObjectKey>
    {
        public bool Equals(eObjectKey x, eObjectKey y) => x == y;
        public int GetHashCode(eObjectKey key) => (int)key;
    }

    public sealed class CharacterIdComparer : IEqualityComparer<eLobbyCharacterId>
    {
        public bool Equals(eLobbyCharacterId x, eLobbyCharacterId y) => x == y;
        public int GetHashCode(eLobbyCharacterId id) => (int)id;
    }

    /// <summary>The player's choices for the new character.</summary>
    public struct CharacterCustomInfo
    {
        /// <summary>
        /// While this is None, the methods that change hair, hair colour or armour return without
        /// effect.
        /// </summary>
        public eLobbyCharacterId characterID;
        public byte _bodyStyle;
        public byte _hairStyle; // 1 to 3
        public byte _armor; // 0 to 2, for the preview only
        public byte _hairColorKey; // 1 to 5
        public string? _name;

        /// <summary>
        /// Combines hair and colour into one number. Pairs stay distinct as long as ColorsPerHair
        /// is at least 5, because colours run from 1 to 5.
        /// </summary>
        public readonly int StyleKey => _hairStyle * LoaderHairColor.ColorsPerHair + _hairColorKey;

        /// <summary>
        /// Hair style and colour are set because a zeroed struct would lie outside their ranges,
        /// which start at 1. Armour 0 is valid, and the name stays null.
        /// </summary>
        [PublicAPI] public static CharacterCustomInfo GetDefaultCustomInfo() => new() { characterID = eLobbyCharacterId.Rivaduve, _hairStyle = 1, _hairColorKey = 1 };
    }
}
