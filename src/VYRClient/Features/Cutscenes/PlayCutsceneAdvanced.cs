using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Plays a cutscene with characters of the zone. Locks the player's controls until the end.</summary>
public class PlayCutsceneAdvanced : PlayCutsceneBaseActionTask
{
    [TemplateData]
    public class CutsceneCharReplacementInfo
    {
        public string groupName = "";
        public Parameter<SceneObject> orgZCCGameObj = new();

        /// <summary>Whether a copy of the character acts in the cutscene, while the character itself is hidden.</summary>
        public bool isInstance = true;
        public bool isBattleState;

        internal ModelController? modelCtrl;

        public void SetActiveOrgActor(bool isActive)
        {
            if (CharacterOf(orgZCCGameObj.Value) is { } character)
                character.EnableRender(isActive);
        }
    }

    /// <summary>The path of a template; if <see cref="cutsceneIsPrefab"/> is false, the path of an object in the scene.</summary>
    public Parameter<string> cutscene = "";
    public bool cutsceneIsPrefab = true;
    public List<CutsceneCharReplacementInfo> _replacementCutsceneChars = [];

    /// <summary>Whether to hide the UI, uninvolved characters, and the names above characters.</summary>
    public bool _isHideUI = true, _isHideCharacter, _isHideCharacterBillboard = true;

    readonly List<CutsceneCharacterControl> _controls = [];
    Cutscene? cutsceneInstance;

    /// <summary>Whether the characters, and the names above them, are still hidden by this task.</summary>
    bool _needClearHidieCharacter, _needClearHidieCharacterBillboard;

    protected override void OnExecute()
    {
        _needClearHidieCharacter = false;
        _needClearHidieCharacterBillboard = false;
        var played = FindCutscene();
        if (played == null)
        {
            EndAction();
            return;
        }
        base.OnExecute();
        ZonePlayer.SetControlLock(true);
        ProcessHideUI(isHide: true);
        _needClearHidieCharacterBillboard = _isHideCharacterBillboard;
        if (_isHideCharacterBillboard)
            GraphManager.Instance.SetHideCharacterBillboard(true);
        // Ends now if another task already plays this cutscene. That task unlocks the controls.
        if (played.IsActive)
        {
            EndAction();
            return;
        }
        cutsceneInstance = played;
        // Replaces the cutscene's actors with the objects in Replacements.
        ReplaceActors(played);
        HashSet<ZoneCharacterControl> cast = [.. Replacements.Select(entry => CharacterOf(entry.newActor.Value)).OfType<ZoneCharacterControl>()];
        foreach (var entry in _replacementCutsceneChars)
            AddToCast(entry, played, cast);
        _needClearHidieCharacter = _isHideCharacter;
        if (_isHideCharacter)
            GraphManager.Instance.SetHideCharacter(true, cast); // hides all characters but the cast
        if (UIManager.IsInstall)
            UIManager.Hide<PopupInventory>();
        PlayThen(played, FinalizeCutscene);
    }

    protected override void OnGraphFinish(bool success)
    {
        base.OnGraphFinish(success);
        ShowAgain(_needClearHidieCharacter, _needClearHidieCharacterBillboard);
    }

    /// <summary>Disables the <see cref="ModelController"/> components of all actors. Despite its name, it never enables them.</summary>
    /// <param name="isEnable">not used</param>
    [PublicAPI]
    public static void SetEnableAllGroupActorModelControl(Cutscene played, bool isEnable)
    {
        foreach (var group in played.Groups.Where(group => group.actor != null))
        {
            foreach (var model in group.actor!.AllInChildren<ModelController>())
                model.Enabled = false;
        }
    }

    Cutscene? FindCutscene()
    {
        if (cutscene.Value is not { Length: > 0 } path)
            return null;
        var holder = cutsceneIsPrefab ? InstantiateTemplate(path) : Scenes.FindObject(path);
        var found = holder != null ? holder.GetComponent<Cutscene>() : null;
        if (found == null)
            Log.Error($"There is no cutscene {path}");
        return found;
    }

    static SceneObject? InstantiateTemplate(string path)
    {
        var template = ResourceManager.GetAsset<Template>(path);
        return template != null ? template.Instantiate() : null;
    }

    /// <summary>Lets a character from the zone, or a copy of the character, act in the cutscene.</summary>
    void AddToCast(CutsceneCharReplacementInfo entry, Cutscene played, HashSet<ZoneCharacterControl> cast)
    {
        entry.modelCtrl = null;
        var character = CharacterOf(entry.orgZCCGameObj.Value);
        if (character == null)
            return;
        cast.Add(character);
        entry.modelCtrl = entry.isInstance ? MakeDouble(character, played.Object, entry.isBattleState) : character.Model;
        if (entry.isInstance)
            entry.SetActiveOrgActor(false);
        foreach (var group in played.Groups.Where(group => group.Name == entry.groupName && group.actor != null))
        {
            if (group.actor!.GetComponent<CutsceneCharacterControl>() is not { } control)
                continue;
            control.SetModelCtrl(entry.modelCtrl, character.GetCharacterAi().characterClass);
            _controls.Add(control);
        }
    }

    static ModelController? MakeDouble(ZoneCharacterControl character, SceneObject stage, bool isBattleState)
    {
        var model = ModelAppearance.Of(character)?.Make(stage);
        if (model == null)
            return null;
        model.SetNormalAniStateBehaviourInfo(character.MakeNormalAttackInfo());
        if (character.Model!.GetHairColor() is { } hair)
            model.ChangeHairColor(hair);
        model.SetBattleAniState(isBattleState, weaponAni: false, forceset: true, skipAni: false);
        return model;
    }

    void FinalizeCutscene()
    {
        ZonePlayer.SetControlLock(false);
        foreach (var control in _controls)
            control.SetModelCtrl(model: null, eCharacterClassType.None);
        _controls.Clear();
        foreach (var entry in _replacementCutsceneChars.Where(entry => entry.isInstance))
        {
            entry.SetActiveOrgActor(true);
            if (entry.modelCtrl != null)
            {
                EffectManager.RemoveGameObjectEffectAll(entry.modelCtrl.Object);
                EngineObject.Destroy(entry.modelCtrl.Object);
            }
            entry.modelCtrl = null;
        }
        if (cutsceneIsPrefab)
            Release(cutsceneInstance);
        ProcessHideUI(isHide: false);
        ShowAgain(characters: _isHideCharacter, billboards: _isHideCharacterBillboard);
    }

    void ShowAgain(bool characters, bool billboards)
    {
        _needClearHidieCharacter = false;
        _needClearHidieCharacterBillboard = false;
        if (characters && GraphManager.IsInstall)
            GraphManager.Instance.SetHideCharacter(false);
        if (billboards && GraphManager.IsInstall)
            GraphManager.Instance.SetHideCharacterBillboard(false);
    }

    /// <summary>Hides or shows the UI. Does nothing if this cutscene leaves the UI visible (<see cref="_isHideUI"/>).</summary>
    void ProcessHideUI(bool isHide)
    {
        if (!_isHideUI || !UIManager.IsInstall)
            return;
        UIManager.Instance.HidePanelsForScene(isHide);
        // Hides the radar, or shows it only if it exists. Outside a zone, Open would create a radar.
        if (isHide)
            UIManager.Hide<WidgetHudRadar>();
        else if (UIManager.Find<WidgetHudRadar>() != null)
            UIManager.Open<WidgetHudRadar>();
    }
}
