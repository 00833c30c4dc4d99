using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Fades a shader property of an object's own materials, or of a material that the effect applies.</summary>
public class MaterialEffect : EffectObject
{
    readonly List<Renderer> mRenderers = [];
    readonly Dictionary<Renderer, Material[]> mOrgMaterial = [];

    /// <summary>One for each renderer, at the same index. Later plays reuse them for other renderers.</summary>
    readonly List<MaterialSwap> _swaps = [];
    readonly EffectTimerCallBack _processMaterial, _fadeInEnd;
    readonly EffectUpdateCallBack _fadeIn;
    EffectMaterialData? mData, _rowOfMaterialCopy;
    Material? mMaterial, _materialCopy;
    /// <summary>Whether the effect has backed up the target's materials and changed them.</summary>
    bool bPlaying;

    public MaterialEffect()
    {
        _processMaterial = ProcessMaterial;
        _fadeInEnd = ProcessFadeInEnd;
        _fadeIn = ProcessFadeIn;
    }

    public override eEffectType eType => eEffectType.Material;

    public override void InitEffect()
    {
        base.InitEffect();
        // Drops the material copy if the target still uses it. Otherwise, the next play would change it there too.
        if (bPlaying)
            DropMaterialCopy();
        mData = null;
        mMaterial = null;
        ClearTargets();
    }

    protected override void SetData()
    {
        mData = mEffectData as EffectMaterialData;
        if (mData != _rowOfMaterialCopy)
            DropMaterialCopy();
        // Whether the row has a material. Otherwise, the target keeps its own materials.
        var hasPath = mData is { dataPath: not (null or "") };
        if (hasPath)
            mMaterial = LoadEffectData<Material>(mData!.dataPath);
        if (mData is null || mTarget == null || (hasPath && mMaterial == null))
            Delete();
    }

    protected override void OnPlay() => AfterStartDelay(_processMaterial);

    protected override void OnStop()
    {
        ClearTimer();
        if (mData!.recover)
            RestoreMaterial();
        if (mData is { loop: true, lifeTime: > 0 } && !IsBeingDeleted)
            RePlay();
        else
            Delete();
    }

    public override void RePlay()
    {
        base.RePlay();
        Play();
    }

    void ProcessMaterial()
    {
        if (!bPlaying)
        {
            BackupMaterial();
            ApplyMaterialCopy();
        }
        if (mRenderers.Count == 0)
        {
            Delete();
            return;
        }
        bPlaying = true;
        ProcessFadeIn(elapsed: 0);
        SetTimer(mData!.fadeIn, callback: _fadeInEnd, updater: _fadeIn);
    }

    void ProcessFadeIn(float elapsed)
    {
        var row = mData!;
        var isNumeric = row.propertyType is ePropertyDataType.INT or ePropertyDataType.FLOAT or ePropertyDataType.COLOR or ePropertyDataType.VECTOR;
        if (!isNumeric)
            return;
        var value = PropertyLerp(row.propertyType, NumbersOf(row.from), NumbersOf(row.to), row.fadeIn > 0 ? elapsed / row.fadeIn : 1);
        // Sets the property only on the copy of the effect's material, which all renderers share.
        if (_materialCopy != null)
        {
            if (_materialCopy.Properties.Has(row.propertyID))
                _materialCopy.Properties.Set(row.propertyID, value);
            return;
        }
        foreach (var renderer in mRenderers)
        {
            if (renderer == null)
                continue;
            for (var i = 0; i < renderer.Materials.Length; i++)
            {
                if (renderer.Materials[i].Properties.Has(row.propertyID))
                    renderer.OwnMaterial(i)!.Properties.Set(row.propertyID, value);
            }
        }
    }

    /// <summary>Keeps the shader property's last value for the rest of the lifetime. Ignores the row's <c>fadeOut</c>.</summary>
    void ProcessFadeInEnd() => SetTimer(Math.Max(mData!.lifeTime - mData.fadeIn, 0), StopCall);

    static Vector4 PropertyLerp(ePropertyDataType type, Vector4 from, Vector4 to, float ratio)
    {
        var value = Vector4.Lerp(from, to, Math.Clamp(ratio, 0, 1));
        return type == ePropertyDataType.INT ? Vector4.Truncate(value) : value;
    }

    static Vector4 NumbersOf(object? value) => value switch
    {
        int whole => new Vector4(whole, 0, 0, 0),
        float number => new Vector4(number, 0, 0, 0),
        TableColor color => new Vector4(color.r, color.g, color.b, color.a),
        Vector4 vector => vector,
        _ => Vector4.Zero,
    };

    void BackupMaterial()
    {
        if (mTarget == null)
            return;
        if (mTarget.GetComponent<ModelController>() is { } model)
        {
            Renderer[]? found = null;
            if (mData!.target == eMaterialTargetType.Weapon)
                model.BackupWaeaponMat(ref found);
            else
                model.BackupMat(out found);
            mRenderers.AddRange(found ?? []);
            mRenderers.RemoveAll(static renderer => renderer == null);
            return; // the model has backed up its materials itself
        }
        mTarget.AllInChildren(mRenderers);
        mRenderers.RemoveAll(static renderer => renderer.Object.Layer != VYRExtensions.idxLayerCharacterMesh);
        foreach (var renderer in mRenderers)
            mOrgMaterial[renderer] = renderer.Materials;
    }

    void ApplyMaterialCopy()
    {
        if (mMaterial == null)
            return;
        if (_materialCopy == null)
        {
            _materialCopy = mMaterial.Instance();
            _rowOfMaterialCopy = mData;
        }
        for (var i = 0; i < mRenderers.Count; i++)
        {
            if (i == _swaps.Count)
                _swaps.Add(new());
            _swaps[i].Apply(mRenderers[i], _materialCopy, mData!.replace);
        }
    }

    void DropMaterialCopy()
    {
        _materialCopy = null;
        _rowOfMaterialCopy = null;
        _swaps.Clear();
    }

    /// <summary>Removes the effect's material if it was only added. Otherwise, restores the target's original materials.</summary>
    void RestoreMaterial()
    {
        if (_materialCopy != null && !mData!.replace)
        {
            for (var i = 0; i < mRenderers.Count; i++)
                _swaps[i].Remove(mRenderers[i], _materialCopy);
        }
        else if (mOrgMaterial.Count > 0)
        {
            foreach (var (renderer, materials) in mOrgMaterial)
                renderer.Materials = materials;
        }
        else if (bPlaying && mTarget != null && mTarget.GetComponent<ModelController>() is { } model)
        {
            if (mData!.target == eMaterialTargetType.Weapon)
                model.RestoreWeaponMat();
            else
                model.RestoreMat();
        }
        ClearTargets();
    }

    void ClearTargets()
    {
        mOrgMaterial.Clear();
        mRenderers.Clear();
        bPlaying = false;
    }
}
