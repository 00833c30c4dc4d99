using Engine;

namespace VYRClient;

// Sets up the zone's terrain, and the pools of characters and pets.
public partial class ZoneManager
{
    const string CapsulePath = "Prefabs/Zone/Capsule";

    /// <summary>Number of characters taken from the pool in this zone, and the last <c>createId</c>.</summary>
    public static uint zccCount;

    readonly List<SceneObject> debugCylinders = [];
    SceneObject? prefabZccForPool, petForPool;

    /// <summary>Parent of all characters.</summary>
    public Transform? zccRootTr { get; private set; }

    void CreateSceneObjects()
    {
        Object.Name = nameof(ZoneManager);
        var terrain = FindTerrain();
        if (terrain != null)
            terrain.Transform.SetParent(Transform);
        else
            // "The scene has no prefab with the name Terrain. Please ask the background team."
            PopUpMessageBox.Show("error", Scenes.Active.Name + " Scene에 Terrain 이란 이름의 프리팹이 없습니다.\n배경팀에 문의해주세요.", PopUpMessageBox.ePopupType.Ok);
        CreatePoolingObject();
        WorldCharacterBillBoard.CreateWorldBillBoardPool();
        WorldDamageCard.CreateWorldDamageCardPool();
        if (terrain != null && terrain.GetComponent<TerrainOptionSettings>() is { } options)
            ZoneCameraMain.Instance.SetLayerCullDistance(options.LayerDistances());
    }

    static SceneObject? FindTerrain() => Scenes.FindObject("terrain") is { } terrain ? terrain : Scenes.FindObject("Terrain");

    void CreatePoolingObject()
    {
        if (zccRootTr != null)
            return;
        zccRootTr = new SceneObject("CharacterObjects", Object.Scene).Transform;
        prefabZccForPool = new SceneObject(nameof(prefabZccForPool), Object, active: false);
        prefabZccForPool.AddComponent<ZoneCharacterControl>();
        ResourceManager.CreateGameobjectPool(prefabZccForPool, OnCharacterTaken, OnCharacterReturned);
        zccCount = 0;

        var pets = new SceneObject("Pets", Object.Scene);
        ResourceManager.PetObjects = pets.Transform;
        petForPool = new SceneObject(nameof(petForPool), pets, active: false);
        petForPool.AddComponent<ZonePetControl>();
        ResourceManager.CreateGameobjectPool(petForPool);
    }

    ZoneCharacterControl PopZCC()
    {
        // Creates the pools if they do not exist yet.
        CreatePoolingObject();
        // Passes the callbacks again, because ResourceManager may have deleted the unused pool.
        return ResourceManager.PopGameobject(prefabZccForPool, OnCharacterTaken, OnCharacterReturned)!.GetComponent<ZoneCharacterControl>()!;
    }

    /// <summary>Returns an inactive object for a pet.</summary>
    public SceneObject PopZPC()
    {
        // Creates the pools if they do not exist yet.
        CreatePoolingObject();
        var pet = ResourceManager.PopGameobject(petForPool)!;
        pet.GetOrAdd<ZonePetControl>();
        return pet;
    }

    static void OnCharacterTaken(SceneObject? character)
    {
        if (character == null)
            return;
        zccCount++;
        character.GetOrAdd<ZoneCharacterControl>().createId = zccCount;
        // Removes objects that were attached while the character was in the pool.
        ReturnChildrenToPool(character);
    }

    static void OnCharacterReturned(SceneObject? character)
    {
        if (character == null)
            return;
        EffectManager.RemoveGameObjectEffectAll(character);
        if (character.GetComponent<ZoneCharacterControl>() is { } zcc)
            zcc.createId = 0;
        ReturnChildrenToPool(character);
    }

    static void ReturnChildrenToPool(SceneObject character)
    {
        var children = character.Transform.Children;
        // Checks Count in each step, because removing an effect may remove further children.
        for (var i = children.Count - 1; i >= 0; i = Math.Min(i, children.Count) - 1)
        {
            var child = children[i].Object;
            EffectManager.RemoveGameObjectEffectAll(child);
            if (child.Transform.Parent == character.Transform)
                ResourceManager.SafeDeleteGameObject(child);
        }
    }

    /// <summary>Returns a model's template, or a plain capsule if there is none.</summary>
    [PublicAPI]
    public static Template GetCharacterPrefab(string? modelFileName)
    {
        var model = string.IsNullOrEmpty(modelFileName) ? null : ResourceManager.GetAsset<Template>(modelFileName);
        return model != null ? model : Engine.Assets.Load<Template>(CapsulePath)!;
    }

    public void RefreshNamecardAllZCC()
    {
        foreach (var zcc in ZCCList)
        {
            if (zcc.uiBillboard != null)
                zcc.uiBillboard.RefreshName(refreshPosition: true);
        }
    }

    /// <summary>Shows or hides HP bars after a change of the options.</summary>
    public void RefreshNamecardAllZCCLifebar()
    {
        foreach (var zcc in ZCCList)
        {
            if (zcc.uiBillboard != null)
                zcc.uiBillboard.RefreshLifebarAttach();
        }
    }

    public void UpdateQuality()
    {
        foreach (var zcc in ZCCList)
            zcc.UpdateQuality();
    }

    /// <summary>For developers: sets the sizes on the screen at which characters lose detail.</summary>
    [PublicAPI]
    public void TestSetLOD(int lod0, int lod1, int lod2)
    {
        var screens = ModelBase.LODScreens_character;
        screens[0] = 1 - lod0 / 100f;
        screens[1] = 1 - lod1 / 100f;
        screens[2] = 1 - lod2 / 100f;
        foreach (var zcc in ZCCList)
        {
            if (zcc.Model != null)
                zcc.Model.TestRefreshLOD();
        }
    }

    [PublicAPI]
    public void RemoveDebugCylinders()
    {
        foreach (var cylinder in debugCylinders)
            Destroy(cylinder);
        debugCylinders.Clear();
    }

    [PublicAPI] public void CreateDebugCylinder(System.Numerics.Vector3 position, float radius) { }
    [PublicAPI] public void ConvertNamecardType() { }
}
