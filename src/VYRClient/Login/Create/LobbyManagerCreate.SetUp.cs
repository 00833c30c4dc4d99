using System.Numerics;
using Engine;

namespace VYRClient;

// Tool for editing the scene: replaces the models of the races.
public partial class LobbyManagerCreate
{
    /// <summary>Replaces the models on the race selection screen by the races' default models.</summary>
    [PublicAPI]
    public void LobbySetting_CreateCharacterSelect()
    {
        for (var race = eLobbyCharacterId.Rivaduve; race <= eLobbyCharacterId.Last; race++)
        {
            var stand = dicObjectTransform[KeyOf(race, groupStart: eObjectKey.CreateSelectNone)].Transform;
            foreach (var pose in (string[])["START", "SELECT", "WAIT"])
            {
                if (stand.Find(pose) is { } target)
                    ReplacePosedModel(ModelPath(race, armorId: 0), target);
            }
        }
    }

    /// <summary>Replaces the model below <paramref name="target"/>, but keeps the old model's position, rotation, animator settings and collider.</summary>
    static void ReplacePosedModel(string filePath, Transform target)
    {
        var template = LoadLobbyCharacterModel(filePath);
        if (template == null)
            return;
        var made = template.Instantiate(target.Object);
        var box = made.GetOrAddComponent<BoxCollider>();
        var animator = made.GetOrAddComponent<Animator>();
        var position = Vector3.Zero;
        var rotation = Quaternion.Identity;
        foreach (var old in target.Children.Where(child => child != made.Transform && child.Name.StartsWith("p_", StringComparison.Ordinal)).ToArray())
        {
            if (old.Object.GetComponent<BoxCollider>() is { } oldBox)
            {
                box.center = oldBox.center;
                box.size = oldBox.size;
            }
            if (old.Object.GetComponent<Animator>() is { } oldAnimator)
            {
                animator.Controller = oldAnimator.Controller;
                animator.Culling = oldAnimator.Culling;
            }
            position = old.LocalPosition;
            rotation = old.LocalRotation;
            DestroyNow(old.Object);
        }
        made.Transform.LocalPosition = position;
        // Sets the world rotation, so that the rotation of target is not added.
        made.Transform.Rotation = rotation;
    }
}
