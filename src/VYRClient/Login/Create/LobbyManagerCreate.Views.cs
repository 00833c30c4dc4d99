using System.Collections;
using Engine;

namespace VYRClient;

// The views of the character creation: the selection of a race, its introduction and its details.
public partial class LobbyManagerCreate
{
    eLobbyCharacterId menuCharacterSelect = eLobbyCharacterId.None;
    /// <summary>Coroutine that switches to the selected race's introduction. While it is set, touches select nothing.</summary>
    Coroutine? CoSelectComplate;
    Coroutine? coGoDetail;

    /// <summary>Highlights a race at the first touch, and selects it at the second.</summary>
    public void SelectionChange(eLobbyCharacterId characterId)
    {
        if (CoSelectComplate is not null)
            return;
        if (characterId != eLobbyCharacterId.None && characterId == menuCharacterSelect)
        {
            menuCharacterSelect = eLobbyCharacterId.None;
            LobbyDirectorGoDetailIntro(characterId);
            return;
        }
        menuCharacterSelect = characterId;
        SelectHighlightLobby(characterId, goIntro: false);
    }

    void SelectHighlightLobby(eLobbyCharacterId characterId, bool goIntro)
    {
        if (dicObjectTransform.TryGetValue(eObjectKey.CreateSelectNone, out var nobody))
            nobody.SetActive(characterId == eLobbyCharacterId.None);
        for (var race = eLobbyCharacterId.Rivaduve; race <= eLobbyCharacterId.Last; race++)
        {
            if (!dicObjectTransform.TryGetValue(KeyOf(race, groupStart: eObjectKey.CreateSelectNone), out var stand))
                continue;
            var isSelected = race == characterId;
            ShowPose(stand, "SELECT", isSelected && !goIntro);
            ShowPose(stand, "WAIT", !isSelected);
            ShowPose(stand, "START", isSelected && goIntro);
        }
        if (_windowLobbyCreate != null)
            _windowLobbyCreate.ShowCreateChracter(characterId);
    }

    static void ShowPose(SceneObject stand, string pose, bool isShown)
    {
        if (stand.Transform.Find(pose) is { } found)
            found.Object.SetActive(isShown);
    }

    void LobbyDirectorGoDetailIntro(eLobbyCharacterId characterId)
    {
        CoSelectComplate?.Stop();
        CoSelectComplate = StartCoroutine(CoroutineSelectComplate(characterId));
    }

    IEnumerator CoroutineSelectComplate(eLobbyCharacterId characterId)
    {
        SelectHighlightLobby(characterId, goIntro: true);
        yield return Waiters.Seconds(goDetailDelay);
        FadeInOutFuntionExcute(CreateCharacterDetailIntro, characterId, fadeOut: true);
    }

    void CreateCharacterDetailIntro(eLobbyCharacterId characterId)
    {
        var introTime = ShowCreateDetailIntro(characterId);
        // Sets characterID first, because ChangeArmor reads it.
        _customInfo.characterID = characterId;
        ChangeArmor(targetArmor: 0, hair: 1, hairColor: 1);
        // Sets the model that the player can rotate after the introduction.
        ResetSpinWithMouseChangeUnit(characterId);
        _windowLobbyCreate!.ShowMenuCreateDetailIntro(characterId, introTime);
        GoDetailDelay(characterId, delay: introTime);
        state = eStateCreate.intro;
        SelectHighlightLobby(eLobbyCharacterId.None, goIntro: true);
        // Lets touches select a race again when the player returns to the selection.
        CoSelectComplate = null;
    }

    /// <summary>Shows the introduction of a race, or hides all introductions if <paramref name="characterId"/> is None.</summary>
    /// <returns>length of the introduction in seconds, 0 if there is none</returns>
    float ShowCreateDetailIntro(eLobbyCharacterId characterId)
    {
        if (characterId != eLobbyCharacterId.None)
        {
            ShowCreateChracterSelect(bShow: false);
            // Hides the details and the skills.
            ShowCreateDetail(eLobbyCharacterId.None);
            ShowDetailSkill(eLobbyCharacterId.None);
        }
        // Keeps the camera's object active, because CameraShot only enables Camera components.
        dicObjectTransform[eObjectKey.CreateSelectCamera].SetActive(true);
        ShowOnly(characterId, groupStart: eObjectKey.DetailIntroNoneScript);
        ShowDetailRoots(characterId);
        if (characterId == eLobbyCharacterId.None)
            return 0;
        var player = dicObjectTransform[KeyOf(characterId, groupStart: eObjectKey.DetailIntroNoneScript)].GetInChildren<TimelinePlayer>(inactiveToo: true);
        return player == null ? 0 : player.Duration;
    }

    void GoDetailDelay(eLobbyCharacterId characterId, float delay)
    {
        coGoDetail?.Stop();
        coGoDetail = StartCoroutine(CoroutineGoDetail(characterId, delay));
    }

    IEnumerator CoroutineGoDetail(eLobbyCharacterId characterId, float delay)
    {
        yield return new WaitSeconds(delay);
        state = eStateCreate.detail;
        ShowCreateDetail(characterId);
        _windowLobbyCreate!.ShowMenuCreateDetail(characterId);
        coGoDetail = null;
    }

    /// <summary>Shows the details of a race, or hides all details if <paramref name="characterId"/> is None.</summary>
    void ShowCreateDetail(eLobbyCharacterId characterId)
    {
        if (characterId != eLobbyCharacterId.None)
        {
            ShowCreateChracterSelect(bShow: false);
            // Hides the introduction and the skills.
            ShowCreateDetailIntro(eLobbyCharacterId.None);
            ShowDetailSkill(eLobbyCharacterId.None);
        }
        // Keeps the camera's object active, because CameraShot only enables Camera components.
        dicObjectTransform[eObjectKey.CreateSelectCamera].SetActive(true);
        ShowOnly(characterId, groupStart: eObjectKey.DetailNoneScript);
        ShowDetailRoots(characterId);
    }

    /// <summary>Shows one skill of a race, and hides all other skills and the details of all races.</summary>
    /// <param name="characterId">race of the skill, or <see cref="eLobbyCharacterId.None"/> to show no skill</param>
    /// <param name="skill">number of the skill, starting at 1; 0 shows no skill</param>
    void ShowDetailSkill(eLobbyCharacterId characterId, int skill = 0)
    {
        for (var race = eLobbyCharacterId.Rivaduve; race <= eLobbyCharacterId.Last; race++)
        {
            for (var index = 1; index <= SkillCount; index++)
                SkillObject(race, index).SetActive(race == characterId && index == skill);
            // Keeps the parent of the skills active, because ActivateSkillPreview only activates the skill.
            dicObjectTransform[KeyOf(race, groupStart: eObjectKey.NoneSkillRoot)].SetActive(true);
            dicObjectTransform[KeyOf(race, groupStart: eObjectKey.CreateDetailNoneRoot)].SetActive(false);
        }
    }

    public void ShowCreateChracterSelect(eLobbyCharacterId dummy) => ShowCreateChracterSelect(dummy != eLobbyCharacterId.None);

    void ShowCreateChracterSelect(bool bShow)
    {
        if (bShow)
        {
            // Hides the other views.
            ShowCreateDetailIntro(eLobbyCharacterId.None);
            ShowCreateDetail(eLobbyCharacterId.None);
            ShowDetailSkill(eLobbyCharacterId.None);
            state = eStateCreate.menuSelect;
        }
        // Deselects all races.
        SelectHighlightLobby(eLobbyCharacterId.None, goIntro: true);
        dicObjectTransform[eObjectKey.CreateSelectRoot].SetActive(bShow);
        // Shows the menu even if bShow is false, to hide all other menus.
        if (_windowLobbyCreate != null)
            _windowLobbyCreate.ShowMenuCreateChracterSelect(bShow: true);
    }

    /// <summary>Shows one race's object of a group, and hides those of the other races.</summary>
    /// <param name="characterId">race to show, or <see cref="eLobbyCharacterId.None"/> to hide the objects of all races</param>
    /// <param name="groupStart">None key of the group, such as <see cref="eObjectKey.DetailNoneScript"/></param>
    void ShowOnly(eLobbyCharacterId characterId, eObjectKey groupStart)
    {
        for (var race = eLobbyCharacterId.Rivaduve; race <= eLobbyCharacterId.Last; race++)
            dicObjectTransform[KeyOf(race, groupStart)].SetActive(race == characterId);
    }

    void ShowDetailRoots(eLobbyCharacterId characterId)
    {
        ShowOnly(characterId, groupStart: eObjectKey.CreateDetailNoneRoot);
        dicObjectTransform[eObjectKey.CreateDetailRoot].SetActive(characterId != eLobbyCharacterId.None);
    }

    /// <summary>Does nothing: the introduction ends by itself.</summary>
    public void LobbyDirectorGoDetail()
    {
    }

    public void Back()
    {
        if (state != eStateCreate.menuSelect || CoSelectComplate is not null)
        {
            if (state == eStateCreate.intro)
                GameManager.Instance.OnFilmEnd();
            LeaveDetail();
            // Passes any race, because ShowCreateChracterSelect would hide the selection for None.
            FadeInOutFuntionExcute(ShowCreateChracterSelect, eLobbyCharacterId.Rivaduve, fadeOut: true);
        }
        else if (IsLoadingPage)
        {
            // Closes the skill preview, for which the loading scene opened the character creation.
            if (Scenes.Find<LoadingManager>() is { } loading)
                loading.ShowSkillPreview(on: false);
        }
        else if (AccountInfo.Instance.GetMyCharacterList().Count > 0)
        {
            SceneLoader.Instance.LoadScene(eSceneType.Lobby, zoneId: 0);
        }
        else
        {
            SystemManager.RestartApp();
        }
    }

    /// <summary>Cancels pending view changes and the skill preview, and enables the buttons.</summary>
    void LeaveDetail()
    {
        CoSelectComplate?.Stop();
        coGoDetail?.Stop();
        CoSelectComplate = null;
        coGoDetail = null;
        StopSkill();
        if (_windowLobbyCreate != null)
            _windowLobbyCreate.EnableUI(withMenu: true);
    }

    /// <returns>error text for an invalid name, empty if the request was sent</returns>
    public string BtnCreateChracterOk(string name)
    {
        var problem = CharacterNameChecker.CheckName(name);
        if (problem.Length == 0)
            SendCreateCharacter(name);
        return problem;
    }

    void SendCreateCharacter(string name) => _packetHandler!.SendCharacterCreate((int)_customInfo.characterID, name, (byte)_customInfo.StyleKey);

    /// <summary>Enters the game with the new character.</summary>
    public void OnCreateCharacterSuccess(long charGuId)
    {
        PlatformManager.Instance.EventTracking(ThirdPartySymbols._FUNNEL_05_CharacterCreateComplete);
        PlatformManager.Instance.SetUserLevel(1);
        PlatformManager.Instance.FriendTracking(count: 0);
        _packetHandler!.SendCharacterSelect(charGuId);
    }
}
