namespace Vaskel;

/// <summary>One animator's run of one controller: its parameters, its layers, and the resulting pose.</summary>
sealed class ControllerPlayback
{
    readonly DrivenParameters driven;

    public ControllerPlayback(Animator animator, AnimatorController controller)
    {
        Plan = controller.Plan;
        Values = new AnimatorValues(controller);
        Layers = [.. controller.layers.Select(layer => new LayerPlayback(animator, layer, Values))];
        Pose = new PoseMix(Plan.Rotations.Length, Plan.Positions.Length);
        driven = new DrivenParameters(Plan.Driven, Values);
    }

    public ControllerPlan Plan { get; }

    public AnimatorValues Values { get; }

    public LayerPlayback[] Layers { get; }

    public PoseMix Pose { get; }

    /// <summary>How far the clips of the first layer moved the object in this frame.</summary>
    public RootMotion Root { get; private set; }

    /// <summary>The events that the clips reached in this frame.</summary>
    public List<AnimationEvent> Events { get; } = [];

    /// <summary>Advances the states and follows their transitions. The pose is left to <see cref="MixPose"/>.</summary>
    public void Advance(float seconds)
    {
        foreach (var layer in Layers)
            layer.Move(seconds);
        // Before the transitions, since a state that ends now has still played this frame.
        Root = MixRoot();
        CollectEvents();
        foreach (var layer in Layers)
            layer.Decide();
        Values.ResetUsedTriggers();
        foreach (var layer in Layers)
            layer.Gather();
        driven.Update(Layers);
    }

    /// <summary>Lays the layers over the current pose.</summary>
    public void MixPose()
    {
        foreach (var layer in Layers)
        {
            if (layer.Weight <= 0)
                continue;
            foreach (var played in layer.Clips)
                Pose.Add(played.Links, played.Phase, played.Weight);
            Pose.Finish(layer.Layer, MathF.Min(1, layer.Weight));
        }
    }

    RootMotion MixRoot()
    {
        if (Layers.Length == 0)
            return RootMotion.None;
        var position = Vector3.Zero;
        var rotation = Quaternion.Identity;
        foreach (var played in Layers[0].Clips)
        {
            if (played.Clip.Root.Length == 0)
                continue;
            var way = played.Clip.RootBetween(played.Before, played.Time);
            position += way.Position * played.Weight;
            rotation *= Blend.Rotation(Quaternion.Identity, way.Rotation, played.Weight);
        }
        return new RootMotion(position, rotation);
    }

    void CollectEvents()
    {
        Events.Clear();
        foreach (var layer in Layers)
        {
            if (layer.Weight <= 0)
                continue;
            foreach (var played in layer.Clips)
            {
                var calls = played.Clip.Events;
                for (var i = 0; i < calls.Count && played.Leads; i++)
                {
                    if (played.Reached(calls[i].Time / played.Clip.Length))
                        Events.Add(calls[i]);
                }
            }
        }
    }
}
