using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;

namespace VYRClient;

// Looks of the new character, and previews of its skills.
public partial class LobbyManagerCreate
{
    const int SkillCount = 4, SkillKeyStep = 10;
    const string BundleFolder = "Assets/ResourceBundles/", TemplateExtension = ".prefab";
    const string defaultPath = BundleFolder + "Model/Character/pc/lobby/";

    /// <summary>Position of a replaced model until it is destroyed.</summary>
    static readonly Vector3 OutOfSight = new(0, 10000, 0);

    /// <summary>Model files by race. {0} is the number of the armour.</summary>
    static readonly string[] resourceNames =
    [
        "p_ziganM_warriorlobby_{0:D2}" + TemplateExtension, "p_zeruvM_assassinlobby_{0:D2}" + TemplateExtension,
        "p_humanF_archerlobby_{0:D2}" + TemplateExtension, "p_ennF_sorcererlobby_{0:D2}" + TemplateExtension,
    ];

    Coroutine? _skillCoroutine;

    static string ModelPath(eLobbyCharacterId race, int armorId) =>
        defaultPath + string.Format(CultureInfo.InvariantCulture, resourceNames[(int)race - 1], armorId);

    public void CreateCharacterChangeHair(int hairId)
    {
        var race = _customInfo.characterID;
        if (race == eLobbyCharacterId.None || hairId == _customInfo._hairStyle || GetActiveModel3D_Create(race) is not { } model)
            return;
        _customInfo._hairStyle = (byte)hairId;
        model.InitHairModel((int)race, hairId, _customInfo._hairColorKey);
        _windowLobbyCreate!.InitHairColorSet((int)race, hairId);
    }

    public void CreateCharacterChangeHairColor(int hairColorKey)
    {
        var race = _customInfo.characterID;
        if (race == eLobbyCharacterId.None || GetActiveModel3D_Create(race) is not { } model)
            return;
        _customInfo._hairColorKey = (byte)hairColorKey;
        model.ChangeHairColor((int)race, _customInfo._hairStyle, hairColorKey);
    }

    public void CreateCharacterChangeArmor(int targetArmor)
    {
        if (_customInfo.characterID == eLobbyCharacterId.None || targetArmor == _customInfo._armor)
            return;
        ChangeArmor(targetArmor, _customInfo._hairStyle, _customInfo._hairColorKey);
        // Lets the player rotate the new model.
        ResetSpinWithMouseChangeUnit(_customInfo.characterID);
    }

    void ChangeArmor(int targetArmor, int hair, int hairColor)
    {
        _customInfo._armor = (byte)targetArmor;
        _customInfo._hairStyle = (byte)hair;
        _customInfo._hairColorKey = (byte)hairColor;
        var race = _customInfo.characterID;
        if (ChangeCharacterClassDetailModel(race, targetArmor) is not { } model)
            return;
        _windowLobbyCreate!.InitHairColorSet((int)race, hair);
        model.InitHairModel((int)race, hair, hairColor);
        // Each armour has its own weapons.
        model.ChangeWeapon(targetArmor);
    }

    /// <summary>Replaces the model of a race by a model with the given armour.</summary>
    public LobbyModel? ChangeCharacterClassDetailModel(eLobbyCharacterId race, int armorId)
    {
        if (race == eLobbyCharacterId.None)
            return null;
        var template = LoadLobbyCharacterModel(ModelPath(race, armorId));
        if (template == null)
            return null;
        var key = KeyOf(race, groupStart: eObjectKey.CreateDetailNoneRoot);
        var old = dicCharacterModel[key];
        var made = template.Instantiate(old.Transform.Parent == null ? null : old.Transform.Parent.Object);
        MoveEffect(old.Transform, made.Transform);
        dicCharacterModel[key] = made.GetComponent<LobbyModel>()!;
        old.Transform.Position = OutOfSight;
        foreach (var player in dicObjectTransform[key].AllInChildren<TimelinePlayer>(inactiveToo: true))
            ReplaceTimeline(player, made);
        DestroyNow(old.Object);
        return dicCharacterModel[key];
    }

    public static Template? LoadLobbyCharacterModel(string filePath)
    {
        var path = filePath.Replace(BundleFolder, "", StringComparison.Ordinal);
        path = path[..^TemplateExtension.Length];
        return UIResources.Load<Template>(GameConfig.IsLoadingSkillPreview ? "LoadingPreview/" + path : path);
    }

    public static void MoveEffect(Transform from, Transform to)
    {
        var effects = from.Object.AllInChildren<LobbyDirectorComponent>().FindAll(marker => marker.typeCreate == eObjectKey.Effect_Character)
            .ConvertAll(marker => (marker.Transform, Path: GetPathToParent(marker.Transform, from)));
        foreach (var (effect, path) in effects)
        {
            // Finds the object in the new model that corresponds to the effect's old parent.
            var target = GetParentByString(path, startTransform: to);
            effect.SetParent(target != null ? target : to, keepWorld: false);
        }
    }

    /// <summary>Returns the names of the objects between <paramref name="target"/> and <paramref name="parent"/>, from the target upwards.</summary>
    public static List<string> GetPathToParent(Transform target, Transform parent)
    {
        var names = new List<string>();
        for (var at = target.Parent; at != parent; at = at.Parent)
        {
            if (at == null)
                return [];
            names.Add(at.Name);
        }
        return names;
    }

    /// <summary>Returns the object at a path from <see cref="GetPathToParent"/>, or null.</summary>
    public static Transform? GetParentByString(List<string> path, Transform startTransform)
    {
        var at = startTransform;
        for (var i = path.Count - 1; i >= 0; i--)
        {
            var next = at.Children.FirstOrDefault(child => child.Name == path[i]);
            if (next == null)
                return null;
            at = next;
        }
        return at;
    }

    public static void ReplaceTimeline(TimelinePlayer director, SceneObject charObj)
    {
        foreach (var track in director.Tracks)
        {
            if (track.Name.StartsWith("Character", StringComparison.Ordinal))
                track.Source = charObj;
        }
    }

    /// <summary>Lets the player rotate the model of a race.</summary>
    /// <returns>true if the player could already rotate this model</returns>
    public bool ResetSpinWithMouseChangeUnit(eLobbyCharacterId race)
    {
        if (race == eLobbyCharacterId.None || GetActiveModel3D_Create(race) is not { } model)
            return false;
        var (position, camera) = GetCreateDetailCameraDefault(race);
        return _windowLobbyCreate!.SetUISpinWithMouseTarget(model.Transform, position, camera, model._neckBone, model._footBone);
    }

    public LobbyModel? GetActiveModel3D_Create(eLobbyCharacterId race) => dicCharacterModel.GetValueOrDefault(KeyOf(race, groupStart: eObjectKey.CreateDetailNoneRoot));

    public (Vector3 Position, Transform Camera) GetCreateDetailCameraDefault(eLobbyCharacterId race) =>
        (detailCameraDefaultPosition[race],
            dicObjectTransform[KeyOf(race, groupStart: eObjectKey.DetailNoneScript)].GetInChildren<TimelinePlayer>(inactiveToo: true)!.Transform);

    SceneObject SkillObject(eLobbyCharacterId race, int index) => dicObjectTransform[KeyOf(race, groupStart: eObjectKey.NoneSkill1 + SkillKeyStep * (index - 1))];

    /// <param name="skillIndex">number of the skill, starting at 1</param>
    /// <returns>length of the preview in seconds, 0 if there is none</returns>
    public float ActivateSkillPreview(int skillIndex)
    {
        StopSkill();
        DisableSkillScript();
        var race = _customInfo.characterID;
        var skill = SkillObject(race, skillIndex);
        if (skill == null)
            return 0;
        skill.SetActive(true);
        var player = skill.GetInChildren<TimelinePlayer>(inactiveToo: true);
        if (player == null)
            return 0;
        _skillCoroutine = StartCoroutine(SkillScriptOn(player.Duration, race, skill.Transform));
        return player.Duration;
    }

    /// <summary>Hides the introductions and the skill previews of all races.</summary>
    public void DisableSkillScript()
    {
        // Hides the introductions of all races.
        ShowOnly(eLobbyCharacterId.None, groupStart: eObjectKey.DetailIntroNoneScript);
        for (var race = eLobbyCharacterId.Rivaduve; race <= eLobbyCharacterId.Last; race++)
        {
            for (var index = 1; index <= SkillCount; index++)
                SkillObject(race, index).SetActive(false);
        }
    }

    /// <param name="delta">length of the skill's timeline in seconds</param>
    IEnumerator SkillScriptOn(float delta, eLobbyCharacterId characterIndex, Transform skill)
    {
        var idle = dicObjectTransform[KeyOf(characterIndex, groupStart: eObjectKey.DetailNoneScript)];
        idle.SetActive(false);
        // Waits until shortly before the skill ends, so that the character never disappears.
        yield return Waiters.Seconds(delta - 0.1f);
        idle.SetActive(true);
        yield return null;
        skill.Object.SetActive(false);
        _skillCoroutine = null;
    }

    void StopSkill()
    {
        if (_skillCoroutine is null)
            return;
        _skillCoroutine.Stop();
        _skillCoroutine = null;
        DisableSkillScript();
    }
}
