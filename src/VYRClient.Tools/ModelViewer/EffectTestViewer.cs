/*
 * Plays an effect chosen by its position in a list that other code fills, on an actor that OnWake
 * looks up by name when none was assigned.
 */
using Engine;

namespace VYRClient.EffectSystem;

/// <summary>Plays effects from a list on an actor.</summary>
public class EffectTestViewer : Component
{
    const string DefaultActor = "TestActor";

    public SceneObject? mActor, mActor2, mMainCameara;
    public List<int> mTestEffectList = [], mTestProjectileList = [];

    public void ViwerEffectPlay(int index)
    {
        // An index outside the list is ignored, so callers need not check it.
        if (index >= 0 && index < mTestEffectList.Count)
            EffectManager.PlayEffect(mTestEffectList[index], mActor);
    }

    protected override void OnWake()
    {
        if (mActor == null)
            mActor = Scenes.FindObject(DefaultActor);
        if (mMainCameara != null)
            EffectManager.CameraObj = mMainCameara;
    }
}
