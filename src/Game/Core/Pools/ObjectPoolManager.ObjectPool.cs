using Ulvar;

public sealed partial class ObjectPoolManager
{
    /// <summary>The copies of one template: some in use, the others waiting, inactive, for the next who needs one.</summary>
    public sealed class ObjectPool
    {
        static readonly Stack<List<IPoolRecycleable>> spareLists = [];

        readonly List<PoolObject> pooledObjects;
        readonly int poolCapacity;
        readonly bool raisePoolEvents;
        readonly string debugName;
        Func<SceneObject?>? instantiateDelegate;
        int numPoolObjects;
        int busyCount;

        /// <summary>A template that says nothing of its pool gets one of the usual size.</summary>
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

        /// <summary>Where the free copies wait.</summary>
        public PartitionID WarmUpPartition { get; set; } = PartitionID.WarmUpPool;

        /// <summary>For the pool's users to remember that they have warmed it up.</summary>
        public bool PreWarmed { get; set; }

        /// <summary>The template's name when the pool was made.</summary>
        public string DebugName() => debugName;

        public bool IsBusy() => BusyCount() > 0;

        /// <summary>How many copies are in use.</summary>
        public int BusyCount()
        {
            ForgetDestroyed();
            return busyCount;
        }

        public IReadOnlyList<PoolObject> PoolInstances()
        {
            ForgetDestroyed();
            return pooledObjects;
        }

        /// <summary>Has copies made in another way than by copying the template.</summary>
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
            busyCount++;
            return obj;
        }

        /// <summary>Takes a copy back; one that is free already stays as it is.</summary>
        /// <param name="newParent">Where the copy waits, in place of the pool's partition.</param>
        public void Destroy(SceneObject obj, Transform? newParent = null)
        {
            if (obj.Get<PoolObject>() is not { IsAvailable: false } instance)
                return;
            obj.Active = false;
            instance.IsAvailable = true;
            if (raisePoolEvents)
                InvokeInterface(obj, static script => script.PoolObject_OnDestroy());
            if (busyCount > 0)
                busyCount--;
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
            busyCount = 0;
        }

        /// <summary>A copy was destroyed, by whoever; another may be made in its place.</summary>
        public void InstanceDestroyed(PoolObject instance)
        {
            if (pooledObjects.Remove(instance) && !instance.IsAvailable && busyCount > 0)
                busyCount--;
        }

        /// <summary>Lets go of all copies.</summary>
        public void Release()
        {
            foreach (var instance in pooledObjects)
                instance.OnPoolDestroyed();
        }

        /// <summary>Calls all scripts of an object that hear of its pool, those of inactive objects below it too.</summary>
        public static void InvokeInterface(SceneObject obj, Action<IPoolRecycleable> hook)
        {
            // Hooks may take from and return to pools themselves, so one shared list would not do.
            var scripts = spareLists.TryPop(out var spare) ? spare : [];
            obj.CollectBelow(scripts, includeInactive: true);
            foreach (var script in scripts)
                hook(script);
            scripts.Clear();
            spareLists.Push(scripts);
        }

        /// <summary>A copy that never woke gets no callback when it is destroyed, so the pool has to look.</summary>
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
