/*
 * Forwards each property to the member of Layers with the matching name; only idxLayerSpawner
 * differs, as it reads SpawnerObject. The properties store nothing and read Layers at each access.
 * They give an index, not a bit mask: a mask for index 5 would be 1 << 5 = 32.
 */
using Engine;

namespace VYRClient;

// Indices of the layers by which cameras, lights and ray casts select objects.
public static partial class VYRExtensions
{
    public static int idxLayerUI => Layers.UI;
    public static int idxLayerDefault => Layers.Default;
    public static int idxLayerCharacterMesh => Layers.CharacterMesh;
    public static int idxLayerPickingObject => Layers.PickingObject;
    public static int idxLayerSeamlessSightRange => Layers.SeamlessSightRange;
    public static int idxLayerCalcHeight => Layers.CalcHeight;
    public static int idxLayerMovableGround => Layers.MovableGround;
    public static int idxLayerBackground => Layers.Background;
    public static int idxLayerSpawner => Layers.SpawnerObject;
    public static int idxLayerCull1 => Layers.Cull1;
    public static int idxLayerCull2 => Layers.Cull2;
    public static int idxLayerCull3 => Layers.Cull3;
    public static int idxLayerCull4 => Layers.Cull4;
    public static int idxLayerCull5 => Layers.Cull5;
    public static int idxLayerNavMesh => Layers.NavMesh;
    public static int idxLayerHide => Layers.Hide;
}
