using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>
/// Lays a material over its target or in place of the target's own, and fades one property. It writes to a copy of its
/// material, so neither other characters nor other effects change with it.
/// </summary>
public class MaterialEffect : EffectObject
{
    readonly List<Renderer> mRenderers = [];
    readonly Dictionary<Renderer, Material[]> mOrgMaterial = [];
    readonly EffectTimerCallBack _process, _fadeInEnd;
    readonly EffectUpdateCallBack _fadeIn;
    EffectMaterialData? mData;
    Material? mMaterial, _copy;
    bool bPlaying;

    public MaterialEffect() => (_process, _fadeInEnd, _fadeIn) = (ProcessMaterial, ProcessFadeInEnd, ProcessFadeIn);

    public override eEffectType eType => eEffectType.Material;

    public override void InitEffect()
    {
        base.InitEffect();
        (mData, mMaterial, _copy) = (null, null, null);
        Forget();
    }

    protected override void SetData()
    {
        mData = mEffectData as EffectMaterialData;
        bool hasPath = mData is { dataPath: not (null or "") };
        if (hasPath)
            mMaterial = LoadEffectData<Material>(mData!.dataPath);
        if (mData is null || mTarget == null || hasPath && mMaterial == null)
            Delete();
    }

    protected override void OnPlay() => AfterStartDelay(_process);

    protected override void OnStop()
    {
        InitTimer();
        if (mData!.recover)
            RestoreMaterial();
        if (mData is { loop: true, lifeTime: > 0 } && !IsLeaving)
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
            PutOn();
        }
        if (mRenderers.Count == 0)
        {
            Delete();
            return;
        }
        bPlaying = true;
        ProcessFadeIn(0);
        SetTimer(mData!.fadeIn, _fadeInEnd, _fadeIn);
    }

    void ProcessFadeIn(float elapsed)
    {
        var row = mData!;
        if (row.propertyType > ePropertyDataType.VECTOR)
            return;
        var value = PropertyLerp(row.propertyType, NumbersOf(row.from), NumbersOf(row.to), row.fadeIn > 0 ? elapsed / row.fadeIn : 1);
        if (_copy != null)
        {
            if (_copy.Properties.Has(row.propertyID))
                _copy.Properties.Set(row.propertyID, value);
            return;
        }
        foreach (var renderer in mRenderers)
        {
            for (int i = 0; renderer != null && i < renderer.Materials.Length; i++)
            {
                if (renderer.Materials[i].Properties.Has(row.propertyID))
                    renderer.OwnMaterial(i)!.Properties.Set(row.propertyID, value);
            }
        }
    }

    /// <summary>The last value holds for the rest of the life, through the row's fade-out too.</summary>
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
        _ => default,
    };

    void BackupMaterial()
    {
        if (mTarget == null)
            return;
        if (mTarget.GetComponent<ModelController>() is { } model && model != null)
        {
            Renderer[]? found = null;
            if (mData!.target == eMaterialTargetType.Weapon)
                model.BackupWaeaponMat(ref found);
            else
                model.BackupMat(out found);
            mRenderers.AddRange(found ?? []);
            mRenderers.RemoveAll(static renderer => renderer == null);
            return;
        }
        mTarget.AllInChildren(mRenderers);
        mRenderers.RemoveAll(static renderer => renderer.Object.Layer != VYRExtensions.idxLayerCharacterMesh);
        foreach (var renderer in mRenderers)
            mOrgMaterial[renderer] = renderer.Materials;
    }

    void PutOn()
    {
        if (mMaterial == null)
            return;
        if (_copy == null)
            _copy = mMaterial.Instance();
        foreach (var renderer in mRenderers)
            renderer.Materials = mData!.replace ? [.. Enumerable.Repeat(_copy, Math.Max(renderer.Materials.Length, 1))] : [.. renderer.Materials, _copy];
    }

    void RestoreMaterial()
    {
        if (_copy != null && !mData!.replace)
        {
            foreach (var renderer in mRenderers)
                renderer.RemoveMaterial(_copy);
        }
        else if (mOrgMaterial.Count > 0)
        {
            foreach (var (renderer, materials) in mOrgMaterial)
                renderer.Materials = materials;
        }
        else if (bPlaying && mTarget != null && mTarget.GetComponent<ModelController>() is { } model && model != null)
        {
            if (mData!.target == eMaterialTargetType.Weapon)
                model.RestoreWeaponMat();
            else
                model.RestoreMat();
        }
        Forget();
    }

    void Forget()
    {
        mOrgMaterial.Clear();
        mRenderers.Clear();
        bPlaying = false;
    }
}
