/*
 * Builds one holder object with a model for each character of the account, and keeps the holders
 * by character id in loadedMyCharacters. ResetDisplayItems must run before MakeCharacters, because
 * CreateModel picks the model and weapons from displayItems. MakeCharacters leaves the holders
 * inactive, so a ChangePage call has to follow, which activates those of one page through
 * ShowPageCharacters. Each model also gets an Idle coroutine that replaces its animator controller
 * and then repeats the idle animation. Selecting a character moves the weapons between the hand
 * and socket bones of the models.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// The character models on their stands. The selected character draws its weapon.
public partial class LobbyManager
{
    const float IdleCycle = 15;

    /// <summary>
    /// Start offsets in seconds, handed out to the models in turn. An offset plus the random part
    /// of up to one second must stay below IdleCycle, or the second wait in Idle would be negative;
    /// the largest, 12, leaves more than 2 seconds.
    /// </summary>
    readonly float[] idleAniTime = [3, 12, 5, 1, 9];
    /// <summary>
    /// Item ids by character id, in the order received. A character without an entry falls back to
    /// the defaults of its class.
    /// </summary>
    readonly Dictionary<long, List<int>> displayItems = [];
    readonly Dictionary<long, SceneObject> loadedMyCharacters = [];
    /// <summary>
    /// Scratch list of ChangeEquipBone, empty between calls.
    /// </summary>
    readonly List<Transform> _moved = [];
    int remainCreateModelCount;
    int idelAniTimeIndex;

    /// <summary>Lobby animator controllers, one for each character class.</summary>
    public Template? archerController, warriorController, sorcererController, assassinController;

    /// <param name="guildDisplay">not used, because the lobby shows no guilds</param>
    public void ResetDisplayItems(List<ItemDisplay> itemDisplay, List<GuildDisplay> guildDisplay)
    {
        displayItems.Clear();
        foreach (var item in itemDisplay)
        {
            if (!displayItems.TryGetValue(item.charGuid, out var items))
            {
                items = [];
                displayItems.Add(item.charGuid, items);
            }
            items.Add(item.itemId);
        }
    }

    public void OnDisplayInfoReciveComplate()
    {
        MakeCharacters();
        // Without a current character the index is -1, and -1 / 4 is 0 in integer division, so the
        // first page opens. Index 5 opens page 1.
        ChangePage(GetSelectedCharacterIndex() / SLOT_COUNT_PER_PAGE);
    }

    public void OnStateChangeCharacter()
    {
        // ChangePage clamps the page, so if the fifth character was deleted while page 1 was open,
        // page 0 is shown.
        MakeCharacters();
        ChangePage(CurrentPage);
    }

    /// <summary>Creates all character models again. The models are hidden until <see cref="ChangePage"/> shows their page.</summary>
    public void MakeCharacters()
    {
        foreach (var holder in loadedMyCharacters.Values)
            Destroy(holder);
        loadedMyCharacters.Clear();
        // Drops the selection if the account no longer has that character.
        if (_selectedCharacterInfo is { } selected && AccountInfo.Instance.GetMyCharacter(selected.id) is null)
            _selectedCharacterInfo = null;

        var characters = GetAllCharacterList();
        // Set before the loop, because each CreateModel call counts it down by one.
        remainCreateModelCount = characters.Count;
        for (var i = 0; i < characters.Count; i++)
        {
            // Characters of different pages share a stand: indexes 1 and 5 both use the second
            // one. This works because only one page is active at a time, and it needs consecutive
            // enum values for the four slots.
            var stand = dicObjectTransform[eObjectKey.MyCharacterSlot00 + i % SLOT_COUNT_PER_PAGE];
            var holder = new SceneObject("uc.id" + characters[i].id.ToString(CultureInfo.InvariantCulture), stand);
            loadedMyCharacters.Add(characters[i].id, holder);
            CreateModel(characters[i], holder);
            holder.SetActive(false);
        }
    }

    public void RefreshSelectCharacter() => StartCoroutine(coRefreshSelectCharacter());

    public IEnumerator coRefreshSelectCharacter()
    {
        while (remainCreateModelCount > 0)
            yield return null;
        // Reads the selection after the wait, so a change made in the meantime counts.
        SetSelectMyCharacter(_selectedCharacterInfo);
    }

    void ShowPageCharacters(int page)
    {
        var index = 0;
        foreach (var character in GetAllCharacterList())
        {
            var holder = FindModelObjectByUserID(character.id);
            if (holder != null)
                holder.SetActive(index / SLOT_COUNT_PER_PAGE == page);
            // Counts characters without a holder too, so that the pages match those of
            // CurrentPageCharacterList.
            index++;
        }
    }

    SceneObject? FindModelObjectByUserID(long id) => loadedMyCharacters.GetValueOrDefault(id);

    void CreateModel(UserCharacter uc, SceneObject parent)
    {
        var data = DataManager.Instance;
        var stat = data.GetCharacterStatData(uc.characterId);
        // Prefers the worn armor over the base model of the class; 0 means that neither was found.
        // A costume replaces both, but only while its visibility flag is set.
        var modelId = GetItemDataByType(uc.id, eEquipSlot.Armor)?.modelId ?? stat?.Base?.modelId ?? 0;
        var costumeId = 0;
        if ((uc.equipView & (short)eEquipVisibilityFlag.Costume) != 0 && GetItemDataByType(uc.id, eEquipSlot.Costume) is { } costume)
        {
            modelId = costume.modelId;
            costumeId = costume.itemId;
        }
        var main = (GetItemDataByType(uc.id, eEquipSlot.WeaponMain) ?? GetItemDataByType(uc.id, eEquipSlot.WeaponTwo))?.itemId ?? 0;
        var sub = GetItemDataByType(uc.id, eEquipSlot.WeaponSub)?.itemId ?? 0;
        // Fills the remaining gaps with the default equipment of the class, so that a character
        // without items still has a weapon and armor.
        if (stat is { Type: eCharacterStatType.User, User: { } user })
        {
            if (main == 0)
                main = user.baseWeapon;
            // Comes after the default weapon is chosen, because that can be two-handed as well,
            // and a two-handed weapon leaves no place for the default shield.
            if (sub == 0 && data.GetItemData(main) is not { equipSlot: eEquipSlot.WeaponTwo })
                sub = user.baseShield;
            if (modelId == 0)
                modelId = data.GetItemData(user.baseArmor)?.modelId ?? 0;
        }
        var model = ModelController.CreateModelSyncAndNotPooling(modelId, uc.styleId, uc.characterId, main, sub, costumeId,
            isShowHelm: (uc.equipView & (short)eEquipVisibilityFlag.Helm) != 0, owner: parent, parent, createModelCallBack: null);
        // Decrements the count even if the model is missing. Otherwise, coRefreshSelectCharacter would wait forever.
        remainCreateModelCount--;
        // State 1 selects the animations for extended weapons, 0 those for normal weapons.
        var weaponState = data.GetItemData(main)?.IsExtendWeapon() == true ? 1 : 0;
        if (model != null)
            ReplaceLobbyAnimator(model, weaponState);
    }

    /// <summary>Returns the item that a character shows in a slot, or null.</summary>
    ItemData? GetItemDataByType(long characterId, eEquipSlot type)
    {
        // The first match wins. Ids without item data are skipped.
        foreach (var id in displayItems.GetValueOrDefault(characterId, []))
        {
            if (DataManager.Instance.GetItemData(id) is { } item && item.equipSlot == type)
                return item;
        }
        return null;
    }

    void ReplaceLobbyAnimator(ModelController obj, int weaponState)
    {
        obj.ForceLOD(0);
        StartCoroutine(Idle(obj, obj.mAnimator.MakeOverrideController(ControllerFor(obj.Object.Name)), weaponState));
    }

    /// <summary>
    /// Matches the start of the name, with exact case, so any suffix is accepted. Other names give
    /// null.
    /// </summary>
    Template? ControllerFor(string modelName)
    {
        if (modelName.StartsWith("p_zeruvM_assassin", StringComparison.Ordinal))
            return assassinController;
        if (modelName.StartsWith("p_humanF_archer", StringComparison.Ordinal))
            return archerController;
        if (modelName.StartsWith("p_ennF_sorcerer", StringComparison.Ordinal))
            return sorcererController;
        return modelName.StartsWith("p_ziganM_warrior", StringComparison.Ordinal) ? warriorController : null;
    }

    /// <summary>Plays an idle animation about every <see cref="IdleCycle"/> seconds. Models start at different times.</summary>
    IEnumerator Idle(ModelController obj, OverrideController? controller, int weaponState)
    {
        yield return null;
        // Another MakeCharacters call can destroy the model during a wait, so it is checked again
        // before use.
        if (obj == null)
            yield break;
        obj.mAnimator.SetAnimatorOverrideController(controller);
        obj.mAnimator.SetAnimatorState(weaponState);
        var selectedHolder = _selectedCharacterInfo is { } selected ? FindModelObjectByUserID(selected.id) : null;
        // Unsheathes the selected character's weapon again, because the animator controller was replaced.
        if (selectedHolder != null && obj.Transform.Parent == selectedHolder.Transform)
            ChangeWeaponBone(obj, isSheathed: false);
        // The index is shared by all models and keeps counting when they are created again. The
        // sixth model starts over with the offset 3.
        var offset = idleAniTime[idelAniTimeIndex % idleAniTime.Length];
        idelAniTimeIndex++;
        while (true)
        {
            // With offset 3 and a random part of 0.4, the animation plays after 3.4 seconds and
            // the round ends 11.6 seconds later. The new random part in each round shifts the next
            // start by less than a second.
            var wait = offset + ThreadSafeRandom.Instance.NextSingle();
            yield return new WaitSeconds(wait);
            if (obj == null)
                yield break;
            // Plays the idle animation, which the "Reset" trigger starts.
            obj.mAnimator.SetTrigger("Reset");
            yield return new WaitSeconds(IdleCycle - wait);
        }
    }

    /// <summary>Lets the selected character draw its weapon, and all others put theirs away.</summary>
    void SetSelectMyCharacter(UserCharacter? uc)
    {
        foreach (var (id, holder) in loadedMyCharacters)
        {
            // Includes inactive objects, so that models on hidden pages change as well. With no
            // selection, every id differs from null and all weapons are put away.
            var model = holder == null ? null : holder.GetInChildren<ModelController>(inactiveToo: true);
            if (model != null)
                ChangeWeaponBone(model, isSheathed: id != uc?.id);
        }
    }

    void ChangeWeaponBone(ModelController mc, bool isSheathed)
    {
        // Clears the opposite trigger first, so that one left over from a quick change of
        // selection cannot play afterwards.
        mc.mAnimator.ResetTrigger(isSheathed ? "WeaponOut" : "WeaponIn");
        mc.mAnimator.SetTrigger(isSheathed ? "WeaponIn" : "WeaponOut");
        mc.PlayWeaponAnimation(index: isSheathed ? 0 : 1, smooth: !isSheathed);
        if (isSheathed)
        {
            ChangeEquipBone(mc, from: eCacheBoneType.Weapon_L, to: eCacheBoneType.SocketWL);
            ChangeEquipBone(mc, from: eCacheBoneType.Weapon_R, to: eCacheBoneType.SocketWR);
        }
        else
        {
            ChangeEquipBone(mc, from: eCacheBoneType.SocketWL, to: eCacheBoneType.Weapon_L);
            ChangeEquipBone(mc, from: eCacheBoneType.SocketWR, to: eCacheBoneType.Weapon_R);
        }
    }

    void ChangeEquipBone(ModelController mc, eCacheBoneType from, eCacheBoneType to)
    {
        // Leaves the weapon where it is if the model lacks either bone.
        if (mc.GetCacheBone(from) is not { } source || mc.GetCacheBone(to) is not { } target)
            return;
        // Copies the children first, because SetParent changes the source's children during the
        // loop.
        _moved.AddRange(source.Children);
        foreach (var item in _moved)
        {
            item.SetParent(target, keepWorld: false);
            // Clears the local offset, so that the weapon lines up exactly with its new bone.
            item.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        }
        _moved.Clear();
    }
}
