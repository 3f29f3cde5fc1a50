namespace Vaskel.Content.Characters;

/// <summary>Values over time that pass smoothly through keys, and come to rest at keys where they turn back.</summary>
static class Track
{
    public static Func<float, float> Through(Movement movement, params (float Time, float Value)[] keys)
    {
        var curve = new KeyframeCurve();
        var length = movement.Length;
        // The keys of the loops before and after give a loop's ends matching slopes.
        for (var loop = movement.Loops ? -1 : 0; loop <= (movement.Loops ? 1 : 0); loop++)
        {
            foreach (var (time, value) in keys)
                curve.AddKey(time + loop * length, value);
        }
        for (var i = 1; i + 1 < curve.Keys.Length; i++)
        {
            var (before, here, after) = (curve.Keys[i - 1], curve.Keys[i], curve.Keys[i + 1]);
            if ((here.Value - before.Value) * (after.Value - here.Value) > 0)
                curve.SmoothTangents(i, weight: 0);
        }
        return curve.Evaluate;
    }

    public static Func<float, Vector3> Through(Movement movement, params (float Time, Vector3 Value)[] keys)
    {
        var x = Through(movement, Array.ConvertAll(keys, key => (key.Time, key.Value.X)));
        var y = Through(movement, Array.ConvertAll(keys, key => (key.Time, key.Value.Y)));
        var z = Through(movement, Array.ConvertAll(keys, key => (key.Time, key.Value.Z)));
        return time => new Vector3(x(time), y(time), z(time));
    }
}
