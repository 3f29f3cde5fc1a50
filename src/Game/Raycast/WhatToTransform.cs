/// <summary>Which side of a cast is converted to the other's space. The hits are the same.</summary>
public enum WhatToTransform
{
    /// <summary>The ray is converted to the space of the mesh.</summary>
    ray = 0,

    /// <summary>The vertices are converted to world space.</summary>
    mesh = 1,
}
