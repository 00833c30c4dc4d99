using Engine;

namespace VYRClient;

public partial class ResourceManager
{
    /// <summary>Object pool for the instances of one template.</summary>
    public class HitObject
    {
        ResourceManager _manager = null!;
        EngineObject? template;
        int hitCount;
        EngineObjectPool<SceneObject>? pool;
        Action<SceneObject?>? actionPop, actionPush;
        LinkedListNode<HitObject>? node;

        public EngineObject? Template => template;

        public void Create()
        {
            pool = new EngineObjectPool<SceneObject>(0, ObjectNew!, ObjectPop, ObjectPush, onDelete: ObjectDelete);
            Forget();
        }

        public void Pop() => node ??= new LinkedListNode<HitObject>(this);

        /// <summary>Destroys idle instances, and prepares the pool for another template.</summary>
        public void Push()
        {
            pool?.ClearPool();
            // Replaces the inner pool, which still counts destroyed instances as in use.
            Create();
        }

        public void Delete()
        {
            pool = null;
            Forget();
        }

        public void CreatePool(ResourceManager manager, EngineObject template, Action<SceneObject?>? pop, Action<SceneObject?>? push)
        {
            _manager = manager;
            this.template = template;
            UpdateAction(pop, push);
            // The node is not null, because Pop has created it.
            manager.mHitObjectList.AddLast(node!);
        }

        public void UpdateAction(Action<SceneObject?>? pop, Action<SceneObject?>? push)
        {
            actionPop = pop;
            actionPush = push;
        }

        public SceneObject? PopObject()
        {
            Hit();
            return pool!.Pop();
        }

        public void PushObject(SceneObject instance) => pool!.Push(instance);

        /// <summary>Adds <paramref name="count"/> to the use count of the pool.</summary>
        public void Hit(int count = 1)
        {
            MoveToEndOfList();
            hitCount += count;
        }

        public void Reduce()
        {
            hitCount = Math.Max(0, hitCount - 1);
            MoveToEndOfList();
        }

        /// <summary>Reduces the use count by 1. <see cref="PopObject"/> increases it.</summary>
        /// <returns>whether the count is now 0</returns>
        public bool Affect()
        {
            if (hitCount <= 1)
            {
                hitCount = 0;
                return true;
            }
            hitCount--;
            MoveToEndOfList();
            return false;
        }

        /// <summary>Destroys idle instances. Removes the pool if no instances are in use or <paramref name="force"/> is true.</summary>
        /// <returns>whether the pool was removed</returns>
        public bool DeleteObject(bool force = false)
        {
            pool!.FlushPool(countPerSize: 0);
            var hasInstancesInUse = pool.IsPooling;
            if (hasInstancesInUse && !force)
            {
                // Lets the next clean-up begin with another pool.
                MoveToEndOfList();
                return false;
            }
            _manager.mHitObjectList.Remove(node!);
            return true;
        }

        void MoveToEndOfList()
        {
            _manager.mHitObjectList.Remove(node!);
            _manager.mHitObjectList.AddLast(node!);
        }

        SceneObject? ObjectNew() => template switch
        {
            Template made => made.Instantiate(),
            Model made => made.Instantiate(),
            // Creates an empty object with the prototype's name. The caller adds the components.
            SceneObject prototype => new SceneObject(prototype.Name, active: false),
            _ => null,
        };

        void ObjectPop(SceneObject? instance)
        {
            SetChild(instance);
            actionPop?.Invoke(instance);
        }

        void ObjectPush(SceneObject? instance)
        {
            if (instance == null)
                return;
            actionPush?.Invoke(instance);
            SetPoolChild(instance);
            instance.SetActive(false);
        }

        static void ObjectDelete(SceneObject? instance) => SafeDelete(instance);

        void Forget()
        {
            template = null;
            hitCount = 0;
            actionPop = null;
            actionPush = null;
        }
    }
}
