using Engine;

namespace VYRClient;

public partial class ResourceManager
{
    /// <summary>The instances of one template.</summary>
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
            pool = new EngineObjectPool<SceneObject>(0, ObjectNew!, ObjectPop, ObjectPush, null, ObjectDelete);
            Forget();
        }

        public void Pop() => node ??= new LinkedListNode<HitObject>(this);

        /// <summary>Makes ready for another template. Instances that someone destroyed would count as out for ever, so the old pool goes.</summary>
        public void Push()
        {
            pool?.ClearPool();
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

        public void Hit(int count = 1)
        {
            _manager.mHitObjectList.Remove(node!);
            _manager.mHitObjectList.AddLast(node!);
            hitCount += count;
        }

        public void Reduce()
        {
            hitCount = Math.Max(0, hitCount - 1);
            Hit(0);
        }

        /// <summary>Ages by a step. True when nobody has asked for the template for long.</summary>
        public bool Affect()
        {
            if (hitCount <= 1)
            {
                hitCount = 0;
                return true;
            }
            hitCount--;
            Hit(0);
            return false;
        }

        /// <summary>Destroys the idle instances. False when others are out: then the pool stays, unless it is forced.</summary>
        public bool DeleteObject(bool force = false)
        {
            pool!.FlushPool(0);
            if (!force && pool.IsPooling)
            {
                Hit(0);
                return false;
            }
            _manager.mHitObjectList.Remove(node!);
            return true;
        }

        SceneObject? ObjectNew() => template switch
        {
            Template made => made.Instantiate(),
            Model made => made.Instantiate(),
            // An object is not copied: who takes an instance gives it its components.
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
            actionPop = actionPush = null;
        }
    }
}
