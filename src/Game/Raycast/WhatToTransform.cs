/// <summary>Which side of a cast moves to the other. The hits are the same.</summary>
public enum WhatToTransform
{
    /// <summary>The ray moves into the space of the mesh.</summary>
    ray = 0,

    /// <summary>The vertices move into the world.</summary>
    mesh = 1,
}
