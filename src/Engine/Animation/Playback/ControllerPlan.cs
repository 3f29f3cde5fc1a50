/*
 * Turns a controller's names into indices once, so that playback can work on arrays. The
 * constructor indexes the parameters first, then prepares layer after layer, and at last copies
 * the dictionaries into arrays whose positions are those indices. The layers share the
 * dictionaries, so a bone has one channel in the whole pose, whichever layers move it. Results
 * also go into the controller's own layers, states, transitions and conditions, where
 * LayerPlayback, PlayingState and PoseMix read them.
 */
namespace Vaskel;

/// <summary>
/// What all animators with one controller share: indices in place of names, the bones that its clips move and the
/// parameters that they drive.
/// </summary>
sealed class ControllerPlan
{
    readonly AnimatorController controller;
    readonly Dictionary<int, int> parameters = [];
    readonly Dictionary<string, int> rotations = [];
    readonly Dictionary<string, int> positions = [];
    readonly Dictionary<int, int> driven = [];
    readonly HashSet<AnimationClip> clips = [];

    public ControllerPlan(AnimatorController controller)
    {
        this.controller = controller;
        // Must come before the layers, which look parameters up by hash. If two share a hash, the
        // first keeps it.
        for (var i = 0; i < controller.parameters.Count; i++)
            parameters.TryAdd(controller.parameters[i].Hash, i);
        foreach (var layer in controller.layers)
            Prepare(layer);
        Clips = [.. clips];
        Rotations = InOrder(rotations);
        Positions = InOrder(positions);
        Driven = InOrder(driven);
    }

    public AnimationClip[] Clips { get; }

    /// <summary>The bones that clips turn.</summary>
    public string[] Rotations { get; }

    /// <summary>The bones that clips move from their places.</summary>
    public string[] Positions { get; }

    /// <summary>The parameters that clips drive.</summary>
    public int[] Driven { get; }

    /// <summary>The parameter whose name has the hash, or -1.</summary>
    public int ParameterWith(int hash) => parameters.GetValueOrDefault(hash, -1);

    void Prepare(AnimatorLayer layer)
    {
        // Keeps each state's clips in the order its motion lists them, repeats included, because
        // PlayingState pairs Shares[i] with clips[i].
        var clipsOfStates = layer.states.ConvertAll(state =>
        {
            var played = new List<AnimationClip>();
            state.motion.Prepare(played);
            return played;
        });
        var all = clipsOfStates.SelectMany(played => played).Distinct().ToList();
        clips.UnionWith(all);
        // Channels come before links: Link only finds bones that already have one.
        layer.rotations = ChannelsOf(all.Select(clip => clip.Rotations.Bones), layer, rotations);
        layer.positions = ChannelsOf(all.Select(clip => clip.Positions.Bones), layer, positions);
        // Links belong to one layer, since the same clip may feed other channels in a layer that
        // covers other bones.
        var links = all.ToDictionary(clip => clip, clip => Link(clip, layer));
        for (var i = 0; i < layer.states.Count; i++)
        {
            var state = layer.states[i];
            state.index = i;
            state.hash = Animator.Hash($"{layer.name}.{state.name}");
            state.nameHash = Animator.Hash(state.name);
            state.clips = [.. clipsOfStates[i].Select(clip => links[clip])];
            state.speedIndex = ParameterWith(Animator.Hash(state.speedParameter));
            state.startIndex = ParameterWith(Animator.Hash(state.startParameter));
            Prepare(state.transitions, layer);
        }
        Prepare(layer.fromAny, layer);
    }

    void Prepare(List<AnimatorTransition> transitions, AnimatorLayer layer)
    {
        foreach (var transition in transitions)
        {
            // The first state of that name in the same layer, or null, which LayerPlayback.IsOpen
            // treats as closed.
            transition.target = layer.states.Find(state => state.name == transition.to);
            if (transition.target == null)
                Log.Error(
                    $"[ANIMATOR] {controller.Name} has no state {layer.name}.{transition.to}; no transition leads there",
                    controller
                );
            foreach (var condition in transition.conditions)
                condition.index = ParameterWith(Animator.Hash(condition.parameter));
        }
    }

    static int[] ChannelsOf(IEnumerable<string[]> bones, AnimatorLayer layer, Dictionary<string, int> channels) =>
        [.. bones.SelectMany(path => path).Distinct().Where(layer.Covers).Select(path => IndexOf(path, channels))];

    /// <summary>
    /// Curves for parameters that the controller lacks are dropped. The others get a place in
    /// driven, which DrivenParameters uses as its array index.
    /// </summary>
    ClipLinks Link(AnimationClip clip, AnimatorLayer layer) =>
        new()
        {
            Clip = clip,
            Rotations = Link(clip.Rotations, layer.rotations, rotations),
            Positions = Link(clip.Positions, layer.positions, positions),
            Curves =
            [
                .. clip
                    .Curves.Select(curve => (curve.Curve, Parameter: ParameterWith(Animator.Hash(curve.Parameter))))
                    .Where(curve => curve.Parameter >= 0)
                    .Select(curve => (curve.Curve, IndexOf(curve.Parameter, driven))),
            ],
        };

    /// <summary>
    /// A clip's moving tracks come first in Bones, then the still ones, which are numbered anew
    /// from 0: with 3 moving tracks, track 5 becomes still track 2.
    /// </summary>
    static TrackLinks Link<T>(BoneTracks<T> tracks, int[] ofLayer, Dictionary<string, int> channels)
    {
        var links = new List<TrackLink>();
        for (var i = 0; i < tracks.Bones.Length; i++)
        {
            // Channels are shared between layers, so a bone may have one from another layer
            // although this layer doesn't cover it; the second test keeps it out.
            if (channels.TryGetValue(tracks.Bones[i], out var channel) && ofLayer.Contains(channel))
                links.Add(new TrackLink(i, channel));
        }
        return new TrackLinks(
            [.. links.Where(link => link.Track < tracks.Moving)],
            [
                .. links
                    .Where(link => link.Track >= tracks.Moving)
                    .Select(link => link with { Track = link.Track - tracks.Moving }),
            ],
            [.. ofLayer.Except(links.Select(link => link.Channel))]
        );
    }

    /// <summary>
    /// Count is read before the key is added, so indices run 0, 1, 2 without gaps, which lets
    /// InOrder turn them into array positions.
    /// </summary>
    static int IndexOf<T>(T key, Dictionary<T, int> indices)
        where T : notnull
    {
        if (!indices.TryGetValue(key, out var index))
            indices.Add(key, index = indices.Count);
        return index;
    }

    static T[] InOrder<T>(Dictionary<T, int> indices)
        where T : notnull => [.. indices.OrderBy(entry => entry.Value).Select(entry => entry.Key)];
}
