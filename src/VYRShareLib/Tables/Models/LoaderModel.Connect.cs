namespace VYRShareLib;

// Completes the rows: the paths of templates, hair and weapons follow from the model's file name.
public partial class LoaderModel
{
    const string Folder = "model/character/";
    const string OwnWeapon = "override";
    const float UsualSpeed = 6;

    public override void ConnectCommon()
    {
        base.ConnectCommon();
        ConnectCommonCharacter();
        ConnectCommonPet();
    }

    void ConnectCommonCharacter()
    {
        foreach (var model in _modelDataDict?.Values ?? Enumerable.Empty<ModelData>())
        {
            var hasFile = ConnectFile(model);
            if (!hasFile)
                AddErrorMessage(ModelFile, $"The model has no file : ID[{model.modelId}]");
            var folder = hasFile && model.ModelingFileName is { } file ? file[..file.LastIndexOf('/')] : "";
            if (hasFile)
                model.SetOverrideAnimAsset(folder);
            if (model.walkSpeed == 0)
                model.SetWalkSpeed(UsualSpeed);
            if (model.runSpeed == 0)
                model.SetRunSpeed(UsualSpeed);
            if (hasFile && !model.IsDummyModel())
            {
                var hasValidName = ConnectParts(model, folder);
                if (!hasValidName)
                    continue; // ConnectParts has reported the model
            }
            if (model is PlayerModelData player)
                ConnectAttacks(player);
        }
    }

    void ConnectCommonPet()
    {
        foreach (var pet in _modelPetDataDict?.Values ?? Enumerable.Empty<ModelPetData>())
            ConnectFile(pet);
    }

    /// <summary>Prepares a model's effects and completes its path. False if the model has no file.</summary>
    bool ConnectFile(ModelDataBase model)
    {
        model.modelEffects?.InitModelEffectData();
        if (string.IsNullOrEmpty(model.ModelingFileName))
            return false;
        var path = model.ModelingFileName.Replace('\\', '/');
        model.SetModelingName(Path.GetFileNameWithoutExtension(path));
        model.SetModelingFileName(path.StartsWith(Folder, StringComparison.Ordinal) ? path : Folder + path);
        return true;
    }

    /// <summary>Sets the paths of weapons and hair. False if the model's name is invalid.</summary>
    bool ConnectParts(ModelData model, string folder)
    {
        if (model.ModelingWeaponFileName is [var right, var left])
        {
            if (right == OwnWeapon)
                model.SetModelingWeaponFileName(model.ModelingFileName + "_we", 0);
            if (left == OwnWeapon)
                model.SetModelingWeaponFileName(model.ModelingFileName + "_we_l", 1);
        }
        else
        {
            model.InitModelingWeaponFileName();
        }

        var name = model.ModelingName;
        var parts = name.Split('_');
        if (parts.Length < 3)
        {
            // The message says that the name has the wrong form.
            AddErrorMessage(ModelFile, $"ModelingName 이 형식에 맞지 않음 ID[{model.modelId}] - name[{name}]");
            return false;
        }
        if (!name.StartsWith("p_", StringComparison.Ordinal))
            return true; // only the models of players have hair
        var hair = $"{folder}/{string.Join('_', parts[..3])}_base_ha_";
        model.SetHair_Type0($"{folder}/{name}_ha");
        model.SetHair_Type1(hair + "00", awakened: hair + "10");
        model.SetHair_Type2(hair + "01", awakened: hair + "11");
        model.SetHair_Type3(hair + "02", awakened: hair + "12");
        return true;
    }

    static void ConnectAttacks(PlayerModelData model)
    {
        model.attackParams = [];
        foreach (var id in (ReadOnlySpan<short>)[model.attackParamId1, model.attackParamId2])
        {
            // Stops at a missing row. Otherwise the row for an extended weapon could take index 0, which belongs to the one without.
            if (DataManager.Instance.GetAttackParamData(id) is not { } attacks)
                return;
            model.attackParams.Add(attacks);
        }
    }

    public override void Check()
    {
        base.Check();
        foreach (var model in _modelDataDict?.Values ?? Enumerable.Empty<ModelData>())
        {
            if (model is PlayerModelData player)
            {
                // Both messages say that an attackParam row is missing: any of the two that the model names, then the first.
                var count = player.attackParams?.Count ?? 0;
                if (player.attackParamId2 > 0 && count <= 1)
                    AddErrorMessage(ModelFile, $"ModelData({model.modelId}) 에 attackParam 데이터가 없음");
                if (count == 0)
                    AddErrorMessage(ModelFile, $"ModelData({model.modelId}) 에 attackParam 데이터가 없음");
                else
                    CheckAttacks(model, player.attackParams![0]);
            }
            else if (model.modelType is eModelType.NPC or eModelType.Monster)
            {
                CheckAttacks(model, model.GetAttackParam(isExtendWeapon: false));
            }
        }
    }

    void CheckAttacks(ModelData model, AttackParam attacks)
    {
        if (attacks.AtkIntervalTime1 == 0 || attacks.AtkApplyTime1 == 0 || attacks.AtkEndTime1 == 0)
            AddErrorMessage(ModelFile, $"ModelData({model.modelId}) 에 평타 데이터가 없음");
    }

    /// <summary>Returns the rows of the file, not linked, by table and id.</summary>
    [PublicAPI]
    public Dictionary<string, ModelDataBase> LoadDatasFromJsonForEditor()
    {
        const string file = "Assets/ResourceBundles/Data/Table/GameData/" + ModelFile;
        var rows = new Dictionary<string, ModelDataBase>();
        Add(ModelCategory.PC, GetDataObjects<PlayerModelData>(file, "ModelPCData"));
        Add(ModelCategory.Mon, ReadFighters("ModelMonData"));
        Add(ModelCategory.NPC, ReadFighters("ModelNPCData"));
        Add(ModelCategory.Object, ReadFighters("ModelObjectData"));
        Add(ModelCategory.Pet, GetDataObjects<ModelPetData>(file, "ModelPetData"));
        return rows;

        IEnumerable<ModelDataBase> ReadFighters(string table) => GetSplitRows(file, table, row =>
        {
            var model = row.Read<NonPlayerModelData>();
            // Marks the members of the attacks as read: members that are left over are an error.
            _ = row.Read<AttackParam>();
            return model;
        });

        void Add(ModelCategory category, IEnumerable<ModelDataBase> models)
        {
            foreach (var model in models)
                rows[$"{category},id:{model.modelId}"] = model;
        }
    }
}
