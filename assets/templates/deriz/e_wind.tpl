wind  + WindShow picture=objects/wind order=300 \
    alphas=smooth;0,0;0.4,0.4;0.7,0.1;1,0 moves=smooth;0,-1;0.5,0;1,1 scales=smooth;0,0.5;0.5,0.8;1,0.5
