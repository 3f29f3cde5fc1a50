namespace Vaskel;

/// <summary>
/// Sets the parameters that the curves of clips drive. Where a clip lacks a curve, the layers below show through, and
/// below them the parameter's first value. When no clip drives a parameter any more, it returns to its first value and
/// the game may set it again.
/// </summary>
sealed class DrivenParameters(int[] parameters, AnimatorValues values)
{
    readonly float[] results = new float[parameters.Length];
    readonly float[] ofLayer = new float[parameters.Length];
    readonly float[] weightInLayer = new float[parameters.Length];
    readonly bool[] driven = new bool[parameters.Length];
    readonly bool[] wasDriven = new bool[parameters.Length];

    public void Update(LayerPlayback[] layers)
    {
        if (parameters.Length == 0)
            return;
        for (var i = 0; i < parameters.Length; i++)
            results[i] = values.First(parameters[i]);
        foreach (var layer in layers)
            Add(layer);
        for (var i = 0; i < parameters.Length; i++)
        {
            if (driven[i] || wasDriven[i])
                values[parameters[i]] = results[i];
            wasDriven[i] = driven[i];
            driven[i] = false;
        }
    }

    void Add(LayerPlayback layer)
    {
        if (layer.Weight <= 0)
            return;
        foreach (var played in layer.Clips)
        {
            foreach (var (curve, place) in played.Links.Curves)
            {
                ofLayer[place] += played.Weight * curve.Evaluate(played.Phase * played.Clip.Length);
                weightInLayer[place] += played.Weight;
            }
        }
        var weight = MathF.Min(1, layer.Weight);
        for (var i = 0; i < parameters.Length; i++)
        {
            driven[i] |= weightInLayer[i] > 0;
            results[i] = results[i] * (1 - weight * weightInLayer[i]) + ofLayer[i] * weight;
            ofLayer[i] = weightInLayer[i] = 0;
        }
    }
}
