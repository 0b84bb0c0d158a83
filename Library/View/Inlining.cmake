# Every sprite takes its record in every frame, through a dozen small steps that lie in several files of this folder.
# Link-time optimisation lets them become one function. Other folders would only make the link slow.
set_target_properties(${target} tumbletop PROPERTIES INTERPROCEDURAL_OPTIMIZATION_RELEASE ON)
