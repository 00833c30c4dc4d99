using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Placeholder for a player whose own model is still loading. Its hat shows the player's class.</summary>
public class DummyController : Component
{
    /// <summary>Hats for the classes Melee, Sword, Range and Magic.</summary>
    public SceneObject?[] dummyMeshs = [];
    public float[] scales = [1, 1, 1, 1];

    protected override void OnWake() => Show(0);

    public void SetClassType(eCharacterClassType classType) => Show(meshIndex: classType switch
    {
        eCharacterClassType.Sword or eCharacterClassType.AwakenSword => 1,
        eCharacterClassType.Range or eCharacterClassType.AwakenRange => 2,
        eCharacterClassType.Magic or eCharacterClassType.AwakenMagic => 3,
        _ => 0,
    });

    void Show(int meshIndex)
    {
        for (var i = 0; i < dummyMeshs.Length; i++)
        {
            if (dummyMeshs[i] is not { } mesh)
                continue;
            mesh.SetActive(i == meshIndex);
            if (i == meshIndex)
                Transform.LocalScale = new Vector3(Math.Clamp(scales[i], 0.5f, 1.5f));
        }
    }
}
