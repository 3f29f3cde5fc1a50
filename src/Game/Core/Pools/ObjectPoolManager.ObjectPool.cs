using Ulvar;

public sealed partial class ObjectPoolManager
{
    /// <summary>The copies of one template. Some are in use; the others wait, inactive, for their next use.</summary>
    public sealed class ObjectPool
    {
        static readonly Stack<List<IPoolRecycleable>> spareLists = [];

        readonly List<PoolObject> pooledObjects;
        readonly int poolCapacity;
        readonly bool raisePoolEvents;
        readonly string debugName;
        Func<SceneObject?>? instantiateDelegate;
        int numPoolObjects;

        /// <summary>If the template has no pool settings, it gets the usual ones.</summary>
        public ObjectPool(SceneObject template)
        {
            var settings = template.GetOrAdd<PoolObject>();
            PrefabObject = template;
            poolCapacity = settings.maxInstances;
            pooledObjects = new List<PoolObject>(poolCapacity);
            raisePoolEvents = settings.raisePoolEvents;
            debugName = template.Name;
        }

        public SceneObject PrefabObject { get; }

        /// <summary>The partition in which free copies wait.</summary>
        public PartitionID WarmUpPartition { get; set; } = PartitionID.WarmUpPool;

        /// <summary>Lets the pool's users note that they have warmed it up.</summary>
        public bool PreWarmed { get; set; }

        /// <summary>The template's name when the pool was created.</summary>
        public string DebugName() => debugName;

        public bool IsBusy() => BusyCount() > 0;

        /// <summary>The number of copies in use.</summary>
        public int BusyCount() => PoolInstances().Count(static instance => !instance.IsAvailable);

        public IReadOnlyList<PoolObject> PoolInstances()
        {
            ForgetDestroyed();
            return pooledObjects;
        }

        /// <summary>Sets a function that makes copies, instead of copying the template.</summary>
        public void SetInstantiateDelegate(Func<SceneObject?>? del) => instantiateDelegate = del;

        public SceneObject? Instantiate(
            Vector3 translation,
            Quaternion rotation,
            Transform? parent,
            bool warmupPool,
            bool InstantiateDisabled
        )
        {
            if (TakeFree() is not { } instance)
                return null;
            var obj = instance.SceneObject;
            if (warmupPool)
            {
                InvokeInterface(obj, static script => script.PoolObject_Warmup());
                return obj;
            }
            obj.Transform.SetLocalPose(translation, rotation);
            if (parent != null)
                obj.Transform.Parent = parent;
            if (!InstantiateDisabled)
                obj.Active = true;
            if (raisePoolEvents)
                InvokeInterface(obj, static script => script.PoolObject_Start());
            return obj;
        }

        /// <summary>Takes back a copy. Does nothing if it is already free.</summary>
        /// <param name="newParent">Where the copy waits, instead of in the pool's partition.</param>
        public void Destroy(SceneObject obj, Transform? newParent = null)
        {
            if (obj.Get<PoolObject>() is not { IsAvailable: false } instance)
                return;
            obj.Active = false;
            instance.IsAvailable = true;
            if (raisePoolEvents)
                InvokeInterface(obj, static script => script.PoolObject_OnDestroy());
            if (newParent != null)
                obj.Transform.Parent = newParent;
            else
                SceneManager.AddToPartition(obj, WarmUpPartition);
        }

        public SceneObject? InstantiateNewObject() =>
            instantiateDelegate != null ? instantiateDelegate() : Helper.InstantiateDisabled(PrefabObject);

        public PoolObject AddToPool(SceneObject obj)
        {
            obj.Name += obj.InstanceId;
            SceneManager.AddToPartition(obj, WarmUpPartition);
            var instance = obj.GetOrAdd<PoolObject>();
            instance.ObjectPool = this;
            instance.PoolID = numPoolObjects++;
            instance.IsAvailable = true;
            pooledObjects.Add(instance);
            return instance;
        }

        public void DestroyInstances()
        {
            foreach (var instance in pooledObjects)
            {
                if (instance.Alive())
                    instance.SceneObject.Destroy();
            }
            pooledObjects.Clear();
        }

        /// <summary>Call when a copy was destroyed, so that another can take its place.</summary>
        public void InstanceDestroyed(PoolObject instance) => pooledObjects.Remove(instance);

        /// <summary>Releases all copies.</summary>
        public void Release()
        {
            foreach (var instance in pooledObjects)
                instance.OnPoolDestroyed();
        }

        /// <summary>Calls the pool scripts of an object and of everything below it, even if inactive.</summary>
        public static void InvokeInterface(SceneObject obj, Action<IPoolRecycleable> hook)
        {
            // Hooks may use pools themselves, so a single shared list isn't enough.
            var scripts = spareLists.TryPop(out var spare) ? spare : [];
            obj.CollectBelow(scripts, includeInactive: true);
            foreach (var script in scripts)
                hook(script);
            scripts.Clear();
            spareLists.Push(scripts);
        }

        /// <summary>A copy that never woke doesn't report its destruction, so the pool has to check.</summary>
        void ForgetDestroyed()
        {
            while (pooledObjects.Find(static instance => !instance.Alive()) is { } destroyed)
                InstanceDestroyed(destroyed);
        }

        PoolObject? TakeFree()
        {
            ForgetDestroyed();
            var free = pooledObjects.Find(static instance => instance.IsAvailable);
            if (free == null && pooledObjects.Count < poolCapacity && InstantiateNewObject() is { } made)
                free = AddToPool(made);
            if (free != null)
                free.IsAvailable = false;
            return free;
        }
    }
}
